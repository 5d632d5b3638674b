#include "localserver/battle/Reports.h"

#include <deque>

#include "game/net/cmd/BattlePushCmd.h"

namespace localserver {

namespace {

constexpr std::size_t MOST_REPORTS = 100;

/// The newest first.
std::deque<std::pair<std::string, Report>> kept;

}  // namespace

void keepReport(const std::string& key, Report report) {
    kept.emplace_front(key, std::move(report));
    if (kept.size() > MOST_REPORTS)
        kept.pop_back();
}

Report reportOf(const std::string& key) {
    for (const auto& [known, report] : kept)
        if (known == key)
            return report;
    return {};
}

bool showReport(Player& player, const Report& report) {
    for (const auto& [cmd, fields] : report)
        player.push(game::BattlePushCmd::DEST, cmd, fields);
    return !report.empty();
}

}  // namespace localserver
