// The notices that greet the player.
#include "localserver/Server.h"

namespace localserver {

void noticeBoard(Server& server) {
    server.on(15, 1, [](Player&) {
        const std::pair<const char*, const char*> notices[] = {
            {"欢迎来到三国",
             "<font color='#ffd700'>各位主公，欢迎！</font><br/>桃园里的酒已经温好，城里的灯也都点上了。<br/>"
             "先去征战第一章练练手，再来竞技场会会英雄。"},
            {"本周活动",
             "每日 <b>12:00</b> 与 <b>18:00</b> 可领军粮。<br/>世界Boss每晚 <b>20:30</b> 开战，别迟到！"},
            {"防骗提醒", "官方不会索要您的密码。遇到可疑信息，请联系客服。"},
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
