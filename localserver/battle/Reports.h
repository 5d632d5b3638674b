// The reports of battles, which players can watch again.
#pragma once

#include "localserver/player/Players.h"

namespace localserver {

/// The pushes of a battle in their order, each with its command and its fields.
using Report = std::vector<std::pair<game::Command, Value>>;

/// Adds a push and gives it the next number. Clients notice if a number is missing.
void addNumbered(Report& report, game::Command command, Value fields);

/// Keeps a report in memory. Only the last 100 battles are kept.
void keepReport(const std::string& key, Report report);
/// Returns an empty report if the battle is no longer kept.
Report reportOf(const std::string& key);
/// Sends the whole report to the player's client. Returns false if the report is empty.
bool sendReport(Player& player, const Report& report);
/// The key of the last battle in which the player or his defence fought, or "" if no report of his battles is
/// kept.
std::string latestReportKey(const Player& player);

// The players' file contains the reports that players have saved, so these reports survive a restart of the
// server.
/// The player's saved reports, the newest first. Each is an object with `rpt_key`, `mtime` and `pushes`.
std::vector<Value> savedReports(Player& player);
void setSavedReports(Player& player, std::vector<Value> saved);
/// Turns a report into an object for the player's file; reportFromSaved() does the opposite.
Value savedForm(const std::string& key, const std::string& time, const Report& report);
Report reportFromSaved(const Value& saved);
bool isReportSaved(Player& player, const std::string& key);
/// Searches the saved reports of all players. Returns an empty report if nobody has saved this one.
Report findSavedReport(const Players& players, const std::string& key);

}  // namespace localserver
