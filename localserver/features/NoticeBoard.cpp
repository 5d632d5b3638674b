// The texts of the notice board, which the client shows when a player enters the game.
#include <string>

#include "game/controls/OpenLevels.h"
#include "game/net/cmd/NoticeBoardCmd.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

// Takes the level from the game's own rules, so the notice stays correct when a feature's level
// changes.
std::string openLevelText(game::FeatureName feature) {
    return std::to_string(game::requiredLevel(feature)) + "级";
}

// Built once, when the program starts, so requiredLevel() must already work at that time. The
// level 20 further down is plain text and does not follow the rules by itself.
const std::string FIRST_STEPS_TEXT =
    "· 点“冒险”，去第一章练手。<br/>"
    "· 点“卡牌”，编一套趁手的卡组。<br/>"
    "· 点“人物”，穿上新得的装备。<br/>"
    "· 去“商城”，撕一包新卡。<br/>"
    "· " +
    openLevelText("副本") +
    "后去“副本”，和义军闯一回。<br/>"
    "· " +
    openLevelText("竞技场") +
    "后去竞技场，会一会各路英雄。<br/>"
    "· 20级后约上伙伴，一起闯副本。<br/>"
    "· 点左下角的气泡，和各位主公聊聊。<br/>"
    "· 在“更多”里打开“设置”，调好音乐和音效。<br/>";

// The hours and rates are plain text. Whoever changes them elsewhere, for example the meal hours,
// must change them here too.
const std::string ACTIVITIES_TEXT =
    "· 体力大餐：<b>12:00</b> 与 <b>18:00</b> 准时开饭，在“活动”里领取体力。<br/>"
    "· 世界Boss：每晚 <b>20:30</b> 开战，伤害越高奖励越好。<br/>"
    "· 体力每15分钟恢复1点，记得常回城看看。<br/>"
    "· 消费元宝可得积分和女神灵魂，但许愿、雇佣矿工和成长基金不计入消费。<br/>";

}  // namespace

void noticeBoard(Server& server) {
    // The player is ignored: everyone gets the same notices.
    server.on(game::NoticeBoardCmd::GET_NOTICE, [](Player&) {
        const std::pair<const char*, std::string> notices[] = {
            {"欢迎来到三国",
             "<font color='#ffd700' size='32'>各位主公，欢迎！</font><br/>"
             "桃园的酒已温好，城里的灯也点上了。<br/><br/>"
             "<font color='#8aff00'>今天可以做的事</font><br/>" +
                 FIRST_STEPS_TEXT + "<br/>祝各位旗开得胜！"},
            {"每日活动", ACTIVITIES_TEXT},
            {"防骗提醒",
             "官方<font color='#ff6040'>不会</font>索要您的密码。<br/>遇到索要密码的信息，请勿回复。"},
        };
        Value list = Value::array();
        // The list is examined before the row is appended. So the first notice sees an empty list
        // and alone is marked as new, and the order numbers run 1, 2, 3.
        for (const auto& [title, content] : notices)
            list.append({{"title", title},
                         {"notice_content", content},
                         {"is_new", list.isEmpty() ? "1" : "0"},
                         {"notice_time", "2014-09-15"},
                         {"order", list.size() + 1}});
        return Value::object({{"list", list}});
    });
}

}  // namespace localserver
