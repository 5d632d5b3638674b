// The notices that greet the player.
#include "game/net/cmd/NoticeBoardCmd.h"
#include "localserver/Server.h"

namespace localserver {

void noticeBoard(Server& server) {
    server.on(game::NoticeBoardCmd::DEST, game::NoticeBoardCmd::GET_NOTICE, [](Player&) {
        const std::pair<const char*, const char*> notices[] = {
            {"欢迎来到三国",
             "<font color='#ffd700' size='32'>各位主公，欢迎！</font><br/>"
             "桃园的酒已温好，城里的灯也点上了。<br/><br/>"
             "<font color='#8aff00'>新人三步走</font><br/>"
             "一、点“冒险”，去征战第一章练手；<br/>"
             "二、点“卡牌”，编进新抽到的好牌；<br/>"
             "三、去竞技场，会一会各路英雄。<br/><br/>"
             "祝各位旗开得胜！"},
            {"本周活动",
             "<font color='#ffd700'>每日军粮</font><br/><b>12:00</b> 与 <b>18:00</b> "
             "准时开饭，可领精力。<br/><br/>"
             "<font color='#ffd700'>世界Boss</font><br/>每晚 <b>20:30</b> 开战，伤害越高奖励越好。"},
            {"防骗提醒",
             "官方<font color='#ff6040'>不会</font>索要您的密码。<br/>遇到可疑信息，请联系客服。"},
        };
        Value list = Value::array();
        for (const auto& [title, content] : notices)
            list.append(Value::object({{"title", title},
                                       {"notice_content", content},
                                       {"is_new", list.isEmpty() ? "1" : "0"},
                                       {"notice_time", "2014-09-15"},
                                       {"order", list.size() + 1}}));
        return Value::object({{"list", list}});
    });
}

}  // namespace localserver
