#include "localserver/Activities.h"

#include <ctime>

#include "game/net/cmd/ActivityCmd.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int DEST = game::ActivityCmd::ACTIVITY_DEST, LIST = game::ActivityCmd::OPEN_ACTIVITY;
constexpr int WEEK = 7 * 24 * 60 * 60;

int startOfWeek() {
    const auto now = static_cast<std::time_t>(RealTime::unixSeconds());
    std::tm monday{};
    localtime_r(&now, &monday);
    monday.tm_mday -= (monday.tm_wday + 6) % 7;
    monday.tm_hour = monday.tm_min = monday.tm_sec = 0;
    monday.tm_isdst = -1;
    return static_cast<int>(std::mktime(&monday));
}

Value recordOf(const Activity& activity) {
    const int start = startOfWeek();
    return Value::object({{"type", activity.type},
                          {"stime", start},
                          {"etime", start + WEEK - 1},
                          {"ltime", 0},
                          {"time_str", "每周一至周日"},
                          {"active_desc", activity.description},
                          {"reward_desc", activity.rewards}});
}

}  // namespace

int secondsOfActivities() {
    return std::max(1, startOfWeek() + WEEK - static_cast<int>(RealTime::unixSeconds()));
}

// Each offer adds its record to what the offers before it answer.
void offerActivity(Server& server, Activity activity) {
    server.on.standIn(DEST, LIST, [] { return done({{"listVO", Value::array()}}); });
    server.on.instead(DEST, LIST, [earlier = *server.on.find(DEST, LIST), activity](Player& player) {
        const Value reply = earlier(player, {});
        if (!activity.isFor || activity.isFor(player))
            reply["listVO"].append(recordOf(activity));
        return reply;
    });
}

}  // namespace localserver
