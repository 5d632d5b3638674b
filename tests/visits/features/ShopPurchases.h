// Checks every purchase in the shop, on the side of the server.
#pragma once

#include "visits/Visitor.h"

/// From now on, checks each purchase. The test fails if the player pays twice, pays without getting anything,
/// or pays more than the screen has said. This also gives him new money and refills the shop, so that he can
/// continue to buy.
void watchPurchases(Visitor& visitor);
/// Prints how much each page of this feature has sold. The test fails if a page has sold nothing.
void printSales(const std::string& feature);
