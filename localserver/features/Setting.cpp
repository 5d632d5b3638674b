// The server's part of the settings window: customer service, help pages, invitations, and sharing on a
// micro-blog.
#include "game/net/cmd/SettingCmd.h"
#include "game/net/cmd/WeiboCmd.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/web/HelpPages.h"

namespace localserver {

using game::SettingCmd;
using game::WeiboCmd;

namespace {

// The silver for sharing something on the micro-blog. The player gets it once a day.
constexpr int MICRO_BLOG_SILVER = 500;

Value shareOnMicroBlog(const Server& server, Player& player) {
    Value savedData = player.own("setting");
    refuseIf(!savedData["weibo"].toBool(), "请先绑定微博");
    const int silver = savedData["sharedOn"].toInt() == today(server) ? 0 : MICRO_BLOG_SILVER;
    savedData.set("sharedOn", today(server));
    if (silver > 0)
        player.add("silver", silver);
    Value answer = result(1, "分享成功");
    answer.set("silver", silver);
    return answer;
}

// Returns who may invite the player.
Value invitationSetting(Player& player) {
    const int flag = player.own("setting")["invite_flag"].toInt();
    return {{"invite_flag", flag == 0 ? SettingCmd::FROM_ANYBODY : flag}};
}

/// Adds the list of the buttons that lead to web pages, and the pages themselves.
void addWebPages(Server& server) {
    server.web.route("/xml/*/sysButtonData.xml", [&](const WebRequest&) {
        const std::string pageUrl = server.web.url("/page/");
        // The city's button for help uses the entry with id 2.
        return WebAnswer{"<list><item id=\"2\" label=\"小助手\" url=\"" + pageUrl +
                         "helper\"/><item id=\"3\" label=\"攻略\" url=\"" + pageUrl + "guide\"/></list>"};
    });
    addHelpPages(server);
}

/// Adds the requests for sharing on a micro-blog. A player without a connected account is sent to a web page.
/// Opening this page connects his account.
void addMicroBlog(Server& server) {
    server.web.route("/weibo", [&](const WebRequest& request) {
        const Ref<Player> player =
            server.players.byIdAndToken(Value(request["player"]).toInt(), request["token"]);
        if (player) {
            player->own("setting").set("weibo", true);
            server.players.markUnsaved(*player);
            player->push(WeiboCmd::BINDING_MICROBLOG, {{"score", 1}});
        }
        const std::string message = player ? "绑定成功，请回到游戏。" : "链接已失效，请回到游戏重新打开。";
        return WebAnswer{"<h1>微博</h1><p>" + message + "</p>", 200, "text/html; charset=utf-8"};
    });
    server.on(WeiboCmd::WEIBO_CONFIRM, [&](Player& player, const Value& request) {
        // The reply contains the text to share even if the player must connect his account first. So the
        // client can show the text again afterwards.
        Value answer = successReply({{"num", 1},
                                     {"sivler", MICRO_BLOG_SILVER},
                                     {"content", request["content"]},
                                     {"type", request["stype"]}});
        if (player.own("setting")["weibo"].toBool())
            return answer;
        answer.set("actionResult", result(0, "请先绑定微博"));
        answer.set("url", server.web.url("/weibo?player=" + std::to_string(player.id) +
                                         "&token=" + server.players.tokenOf(player.account)));
        return answer;
    });
    server.on(WeiboCmd::WEIBO_SHARE, shareOnMicroBlog);
    server.on(WeiboCmd::WEIBO_CANCEL, [](Player& player) {
        player.own("setting").set("weibo", false);
        return result(1, "已解除绑定");
    });
}

}  // namespace

void setting(Server& server) {
    addWebPages(server);
    addMicroBlog(server);
    server.on(SettingCmd::SERVICE, [](Player&) {
        return successReply(
            {{"listVO", {{"qq", "客服尚未开通。\n常见问题请看“设置”里的“小助手”和“攻略”。"}}}});
    });
    server.on(SettingCmd::GET_INVITE_INFO, invitationSetting);
    server.on(SettingCmd::SET_INVITE, [](Player& player, const Value& request) {
        const bool refusesStrangers = request["invite_flag"].toInt() == SettingCmd::FROM_FRIENDS;
        player.own("setting").set("invite_flag",
                                  refusesStrangers ? SettingCmd::FROM_FRIENDS : SettingCmd::FROM_ANYBODY);
        return invitationSetting(player);
    });
}

}  // namespace localserver
