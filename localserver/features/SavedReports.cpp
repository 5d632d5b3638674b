// Saving battle reports, and sharing them in the chat.
#include <ctime>

#include "engine/text/Characters.h"
#include "game/net/cmd/ChatCmd.h"
#include "game/net/cmd/ReportCmd.h"
#include "game/records/chat/ChatContentData.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/arena/Titles.h"
#include "localserver/battle/Reports.h"
#include "localserver/guilds/Guild.h"
#include "localserver/people/ChatMessages.h"

namespace localserver {

using game::ChatChannel;
using game::ReportCmd;

namespace {

// Saving a sixth report pushes out the oldest one, because new reports go to the front of the
// list.
constexpr std::size_t MAX_REPORTS_SAVED_BY_PLAYER = 5;
// The limit counts bytes, not characters. It leaves room for 24 characters of four UTF-8 bytes, or
// for 32 Chinese characters of three bytes.
constexpr std::size_t MAX_COMMENT_BYTES = 24 * 4;
constexpr const char* NO_SUCH_REPORT_MESSAGE = "没有找到这份战报";

// Returns the report's key from the request. If the request contains none, returns the key of the player's
// last battle.
std::string reportKeyIn(const Value& request, const Player& player) {
    const std::string key = request["rpt_key"].toText();
    return key.empty() ? latestReportKey(player) : key;
}

// The date part ends with a space, so the time of day can follow directly. It takes 11 characters
// and the final zero, which fits the buffer of 16.
std::string currentTimeText(const Server& server) {
    const auto seconds = std::time_t{secondsNow(server)};
    char date[16];
    std::strftime(date, sizeof date, "%Y-%m-%d ", std::localtime(&seconds));
    return date + server.timeOfDay();
}

Value saveReportForPlayer(Server& server, Player& player, const Value& request) {
    const std::string key = reportKeyIn(request, player);
    refuseIf(isReportSaved(player, key), "这份战报已经保存过了");
    const Report report = reportOf(key);
    // A player who has given up can request the report while his partner still fights. But the report does
    // not exist until the battle has ended.
    refuseIf(report.empty(), "没有找到这份战报，战斗可能还未结束");
    // This is a working copy. The change reaches the player's data only through setSavedReports(),
    // after both checks have passed.
    std::vector<Value> reports = savedReports(player);
    reports.insert(reports.begin(), savedForm(key, currentTimeText(server), report));
    // The newest report is at the front, so cutting the end drops the oldest: with five saved
    // reports, the insertion makes six and the last one goes. The minimum keeps a shorter list
    // from being filled up with empty values.
    reports.resize(std::min(reports.size(), MAX_REPORTS_SAVED_BY_PLAYER));
    setSavedReports(player, std::move(reports));
    return result(1, "战报保存成功");
}

// Sends only the key and the saving time of each report, in the stored order, newest first. A
// player without saved reports gets an empty array.
Value listReports(Player& player) {
    Value rows = Value::array();
    for (const Value& report : savedReports(player))
        rows.append({{"rpt_key", report["rpt_key"]}, {"mtime", report["mtime"]}});
    return rows;
}

// Unlike saving and sharing, this does not fall back to the last battle when the request has no
// key, so such a request cannot remove the latest report by accident.
void deleteReport(Player& player, const Value& request) {
    std::vector<Value> reports = savedReports(player);
    const auto isChosen = [&](const Value& report) {
        return report["rpt_key"].toText() == request["rpt_key"].toText();
    };
    // The erasing happens inside the condition. If nothing matched, the request is refused before
    // the list is written back.
    refuseIf(std::erase_if(reports, isChosen) == 0, NO_SUCH_REPORT_MESSAGE);
    setSavedReports(player, std::move(reports));
}

void shareReport(Server& server, Player& player, const Value& request) {
    const std::string key = reportKeyIn(request, player), comment = typedLine(request, "content");
    const int guild = player.number("family_id");
    // Every channel other than FAMILY is treated as the world channel.
    const bool isToGuild = request["channel_id"].toInt() == ChatChannel::FAMILY;
    // A saved report can be shared even when reportOf() no longer finds it. One of the two sources
    // is enough.
    refuseIf(!isReportSaved(player, key) && reportOf(key).empty(), NO_SUCH_REPORT_MESSAGE);
    refuseIf(comment.size() > MAX_COMMENT_BYTES, "简介太长了");
    refuseIf(isToGuild && guild == 0, "你还没有加入军团");

    // The prefix is markup, so the player's own text goes through escaped() to be shown as plain
    // text beside it.
    Value message =
        makeChatMessage(isToGuild ? ChatChannel::FAMILY : ChatChannel::WORLD, player.id, player.name(),
                        "<font color='#FFD200'>【战报】</font>" + escaped(comment));
    message.set("tname", titleOf(server, player.id));
    // The message carries only the report's key behind the "rpt|" prefix, not the report itself.
    message.set("common_id", "rpt|" + key);
    if (isToGuild)
        pushToGuild(server, guild, game::ChatCmd::PUSH_TALKING, message);
    else
        server.pushToAll(game::ChatCmd::PUSH_TALKING, message);
}

}  // namespace

void reports(Server& server) {
    server.on(ReportCmd::SAVE, saveReportForPlayer);
    server.on(ReportCmd::LIST, listReports);
    server.on(ReportCmd::DELETE, deleteReport);
    server.on(ReportCmd::SHARE, shareReport);
}

}  // namespace localserver
