#include "localserver/Activities.h"

#include <ctime>

#include "game/net/cmd/ActivityCmd.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/Days.h"

namespace localserver {

namespace {

constexpr int DEST = game::ActivityCmd::ACTIVITY_DEST, LIST = game::ActivityCmd::OPEN_ACTIVITY;
constexpr const char* WISHES = "activityStarts";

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

Season::Season(Server& server, const Activity& activity)
    : server(server), activity(std::make_shared<Activity>(activity)) {
}

Season Season::ended(int firstDay) const {
    Season season = *this;
    season.endedFirstDay = firstDay;
    // A season that was started by hand may have ended this one early.
    const int next = this->firstDay();
    season.endedLength = firstDay < next ? std::min(length(), next - firstDay) : length();
    return season;
}

int Season::firstDay() const {
    if (endedFirstDay)
        return endedFirstDay;
    const int now = today(server);
    const int begin = server.switches.allActivities ? 0 : activity->firstDay;
    const int lastByCalendar = now - (weekdayOf(now) - begin + 7) % 7;
    const auto wish = server.switches.activityStarts.find(activity->type);
    return wish == server.switches.activityStarts.end() ? lastByCalendar
                                                        : std::max(lastByCalendar, wish->second);
}

int Season::length() const {
    if (endedFirstDay)
        return endedLength;
    return server.switches.allActivities ? 7 : activity->days;
}

bool Season::isRunning() const {
    return today(server) < firstDay() + length();
}

bool Season::isOver() const {
    return !isRunning() && today(server) < firstDay() + length() + activity->daysAfter;
}

int Season::start() const {
    return endOfDay(firstDay() - 1) + 1;
}

int Season::end() const {
    return endOfDay(firstDay() + length() - 1);
}

int Season::secondsLeft() const {
    const int last = isRunning() ? end() : endOfDay(firstDay() + length() + activity->daysAfter - 1);
    return std::max(0, last + 1 - secondsNow(server));
}

Value Season::of(Player& player) const {
    Value kept = player.own(activity->record);
    const int last = kept["season"]["begun"].toInt(), now = endedFirstDay || isListed() ? firstDay() : 0;
    if (last == now && kept.has("season"))
        return kept["season"];
    Unclaimed unclaimed;
    if (last && activity->unclaimed)
        unclaimed = activity->unclaimed(ended(last), player);
    kept.set("season", Value::object({{"begun", now}}));
    pay(server, player, unclaimed);
    return kept["season"];
}

void wishForActivity(Server& server, int type) {
    server.switches.activityStarts[type] = today(server);
    server.players.common(WISHES).set(std::to_string(type), today(server));
}

Season offerActivity(Server& server, Activity activity) {
    // A season that was started by hand must survive a restart. Otherwise the calendar's season pays for the
    // same top-ups again.
    if (const Value start = server.players.common(WISHES)[std::to_string(activity.type)]; !start.isNone())
        server.switches.activityStarts[activity.type] = start.toInt();
    const Season season(server, activity);
    // Players who do not open the page get their unclaimed rewards too.
    if (activity.unclaimed)
        lookAfter(server, [season](Player& player) { season.of(player); });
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
