// Looks over the server's shoulder at every purchase in the shop.
#pragma once

#include "visits/Visitor.h"

/// Fails the run when somebody pays twice, for nothing, or more than his screen said. Also keeps purse and
/// shelves filled, so that he can go on buying.
void watchTills(Visitor& visitor);
/// Prints how much each page of the watched window has sold; one that sold nothing fails the run.
void countSales(const std::string& feature);
