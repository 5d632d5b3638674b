// The battle reports that a player has saved, and sharing them in the chat.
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

namespace localserver {

using game::ChatChannel;
using game::ReportCmd;

namespace {

constexpr std::size_t MOST_SAVED = 5;
constexpr std::size_t LONGEST_LINE = 24 * 4;
constexpr const char* NOT_FOUND = "没有找到这份战报";

// Returns the key of the report that a request names. If the request names none, returns the key of the
// player's last battle.
std::string keyIn(const Value& request, const Player& player) {
    const std::string key = request["rpt_key"].toText();
    return key.empty() ? latestReportOf(player) : key;
}

std::string now(const Server& server) {
    const auto seconds = std::time_t{secondsNow(server)};
    char day[16];
    std::strftime(day, sizeof day, "%Y-%m-%d ", std::localtime(&seconds));
    return day + server.timeOfDay();
}

Value save(Server& server, Player& player, const Value& request) {
    const std::string key = keyIn(request, player);
    if (isSaved(player, key))
        return result(0, "这份战报已经保存过了");
    const Report report = reportOf(key);
    // A player who has given up may ask for the report while his partner still fights. The report does not
    // exist until the battle has ended.
    if (report.empty())
        return result(0, "没有找到这份战报，战斗可能还未结束");
    std::vector<Value> saved = savedReports(player);
    saved.insert(saved.begin(), toSaved(key, now(server), report));
    saved.resize(std::min(saved.size(), MOST_SAVED));
    setSavedReports(player, std::move(saved));
    return result(1, "战报保存成功");
}

Value list(Player& player) {
    Value rows = Value::array();
    for (const Value& saved : savedReports(player))
        rows.append(Value::object({{"rpt_key", saved["rpt_key"]}, {"mtime", saved["mtime"]}}));
    return rows;
}

Value erase(Player& player, const Value& request) {
    std::vector<Value> saved = savedReports(player);
    if (!std::erase_if(
            saved, [&](const Value& one) { return one["rpt_key"].toText() == request["rpt_key"].toText(); }))
        return result(0, NOT_FOUND);
    setSavedReports(player, std::move(saved));
    return result(1);
}

Value share(Server& server, Player& player, const Value& request) {
    const std::string key = keyIn(request, player), words = lineIn(request, "content");
    const int guild = player.number("family_id");
    const bool isToGuild = request["channel_id"].toInt() == ChatChannel::FAMILY;
    if (!isSaved(player, key) && reportOf(key).empty())
        return result(0, NOT_FOUND);
    if (words.size() > LONGEST_LINE)
        return result(0, "简介太长了");
    if (isToGuild && guild == 0)
        return result(0, "你还没有加入军团");

    const auto line = make<game::ChatContentData>();
    line->channelId = isToGuild ? ChatChannel::FAMILY : ChatChannel::WORLD;
    line->playerId = line->msg_id = player.id;
    line->playerName = player.name();
    line->tname = titleOf(server, player.id);
    line->msg = "<font color='#FFD200'>【战报】</font>" + escaped(words);
    line->common_id = "rpt|" + key;
    if (isToGuild)
        pushToGuild(server, guild, game::ChatCmd::PUSH_DEST, game::ChatCmd::TALKING, line->toObject());
    else
        server.pushAll(game::ChatCmd::PUSH_DEST, game::ChatCmd::TALKING, line->toObject());
    return result(1);
}

}  // namespace

void reports(Server& server) {
    server.on(ReportCmd::DEST, ReportCmd::SAVE,
              [&](Player& player, const Value& request) { return save(server, player, request); });
    server.on(ReportCmd::DEST, ReportCmd::LIST, list);
    server.on(ReportCmd::DEST, ReportCmd::DELETE, erase);
    server.on(ReportCmd::DEST, ReportCmd::SHARE,
              [&](Player& player, const Value& request) { return share(server, player, request); });
}

}  // namespace localserver
