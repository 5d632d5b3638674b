// The last battles, to be shown again.
#pragma once

#include "localserver/Player.h"

namespace localserver {

/// The pushes of a battle in their order: command and fields.
using Report = std::vector<std::pair<int, Value>>;

/// The oldest is forgotten when there are too many.
void keepReport(const std::string& key, Report report);
/// Empty when it is forgotten.
Report reportOf(const std::string& key);
/// Pushes it all; false when it is empty.
bool showReport(Player& player, const Report& report);

}  // namespace localserver
