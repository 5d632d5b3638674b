#include "localserver/Activities.h"

#include <ctime>

#include "game/net/cmd/ActivityCmd.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int DEST = game::ActivityCmd::ACTIVITY_DEST, LIST = game::ActivityCmd::OPEN_ACTIVITY;

std::string dateOf(std::time_t moment) {
    char date[32];
    std::strftime(date, sizeof date, "%Y-%m-%d %H:%M", std::localtime(&moment));
    return date;
}

Value recordOf(const Activity& activity, const Season& season) {
    return Value::object({{"type", activity.type},
                          {"stime", season.start()},
                          {"etime", season.end()},
                          {"ltime", season.secondsLeft()},
                          {"time_str", dateOf(season.start()) + " - " + dateOf(season.end())},
                          {"active_desc", activity.description},
                          {"reward_desc", activity.rewards}});
}

}  // namespace

Season::Season(const Server& server, const Activity& activity)
    : server(server),
      type(activity.type),
      weekday(activity.firstDay),
      days(activity.days),
      daysAfter(activity.daysAfter) {
}

int Season::firstDay() const {
    const int now = today(server);
    const int begin = server.switches.allActivities ? 0 : weekday;
    const int lastByCalendar = now - (weekdayOf(now) - begin + 7) % 7;
    const auto wish = server.switches.activityStarts.find(type);
    return wish == server.switches.activityStarts.end() ? lastByCalendar
                                                        : std::max(lastByCalendar, wish->second);
}

int Season::length() const {
    return server.switches.allActivities ? 7 : days;
}

bool Season::isRunning() const {
    return today(server) < firstDay() + length();
}

bool Season::isOver() const {
    return !isRunning() && today(server) < firstDay() + length() + daysAfter;
}

int Season::start() const {
    return endOfDay(firstDay() - 1) + 1;
}

int Season::end() const {
    return endOfDay(firstDay() + length() - 1);
}

int Season::secondsLeft() const {
    const int last = isRunning() ? end() : endOfDay(firstDay() + length() + daysAfter - 1);
    return std::max(0, last + 1 - secondsNow(server));
}

Value Season::of(Player& player, std::string_view feature) const {
    Value kept = player.own(feature);
    if (kept["season"]["begun"].toInt() != firstDay())
        kept.set("season", Value::object({{"begun", firstDay()}}));
    return kept["season"];
}

Season offerActivity(Server& server, Activity activity) {
    const Season season(server, activity);
    server.on.together(
        DEST, LIST,
        [](Player&, const Value&) {
            return done({{"listVO", Value::array()}});
        },
        [activity, season](Player& player, const Value& reply) {
            const bool isFor = !activity.isFor || activity.isFor(player);
            const bool isOwed = !activity.isOwed || activity.isOwed(season, player);
            if (isFor && (season.isRunning() || (season.isOver() && isOwed)))
                reply["listVO"].append(recordOf(activity, season));
        });
    return season;
}

}  // namespace localserver
