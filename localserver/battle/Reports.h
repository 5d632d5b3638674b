// The last battles, to be shown again.
#pragma once

#include "localserver/player/Players.h"

namespace localserver {

/// The pushes of a battle in their order: command and fields.
using Report = std::vector<std::pair<int, Value>>;

/// The oldest is forgotten when there are too many.
void keepReport(const std::string& key, Report report);
/// Empty when it is forgotten.
Report reportOf(const std::string& key);
/// Pushes it all; false when it is empty.
bool showReport(Player& player, const Report& report);
/// The key of the last one that he fought in; empty when it is forgotten.
std::string latestReportOf(const Player& player);

// What players have saved lies in their own records, so that it outlives the server's run.
/// Objects with `rpt_key` and `mtime`, the newest first.
std::vector<Value> savedReports(Player& player);
void setSavedReports(Player& player, std::vector<Value> saved);
Value toSaved(const std::string& key, const std::string& time, const Report& report);
Report fromSaved(const Value& saved);
bool isSaved(Player& player, const std::string& key);
/// Whoever has saved it; empty when nobody has.
Report savedReportOf(const Players& players, const std::string& key);

}  // namespace localserver
