/*
 * Works out the weekly seasons of activities and lists them in the reply to OPEN_ACTIVITY. A
 * Season stores no dates for the current season: each question is answered anew from today's date,
 * the activity's weekday and the server's switches, so long-lived copies in callbacks stay
 * correct. Player data carries the first day of its season, and updateData() compares that with
 * the current one to decide when to pay unclaimed rewards and start afresh.
 */
#include "localserver/Activities.h"

#include <ctime>

#include "game/net/cmd/ActivityCmd.h"
#include "localserver/Calendar.h"
#include "localserver/Server.h"
#include "localserver/player/DailyData.h"

namespace localserver {

namespace {

constexpr const char* MANUAL_STARTS_KEY = "activityStarts";

std::string dateAndTimeOf(std::time_t moment) {
    char date[32];
    std::strftime(date, sizeof date, "%Y-%m-%d %H:%M", std::localtime(&moment));
    return date;
}

Value listEntryOf(const Activity& activity, const Season& season) {
    return {{"type", activity.type},
            {"stime", season.start()},
            {"etime", season.end()},
            {"ltime", season.secondsLeft()},
            {"time_str", dateAndTimeOf(season.start()) + " - " + dateAndTimeOf(season.end())},
            {"active_desc", activity.description},
            {"reward_desc", activity.rewards}};
}

}  // namespace

Season::Season(Server& server, const Activity& activity)
    : server(server), activity(std::make_shared<Activity>(activity)) {
}

Season Season::earlierSeason(int firstDay) const {
    Season season = *this;
    season.earlierFirstDay = firstDay;
    // If the next season was started by hand, the earlier one may have had fewer days than usual.
    const int nextFirstDay = this->firstDay();
    // If a 7-day season began on day 100 and the next was started by hand on day 103, the earlier
    // one had min(7, 3) = 3 days. If `firstDay` is the current first day, because just the page
    // has closed, the full length counts.
    season.earlierDayCount =
        firstDay < nextFirstDay ? std::min(dayCount(), nextFirstDay - firstDay) : dayCount();
    return season;
}

int Season::firstDay() const {
    if (earlierFirstDay)
        return earlierFirstDay;
    const int currentDay = today(server);
    const int firstWeekday = server.switches.areAllActivitiesRunning ? 0 : activity->firstWeekday;
    // Goes back to the latest such weekday, today included. On a Thursday (3) with a start on
    // Saturday (5), (3 - 5 + 7) % 7 = 5 days back. Adding 7 keeps the remainder from being
    // negative.
    const int firstDayByCalendar = currentDay - (weekdayOf(currentDay) - firstWeekday + 7) % 7;
    const auto manualStart = server.switches.activityStarts.find(activity->type);
    // A manual start is in the future if the computer's clock was set back since then. It does not count.
    return manualStart == server.switches.activityStarts.end() || manualStart->second > currentDay
               ? firstDayByCalendar
               : std::max(firstDayByCalendar, manualStart->second);
}

int Season::dayCount() const {
    if (earlierFirstDay)
        return earlierDayCount;
    return server.switches.areAllActivitiesRunning ? 7 : activity->days;
}

bool Season::isRunning() const {
    // The current season never begins after today, so checking its end is enough.
    return today(server) < firstDay() + dayCount();
}

bool Season::isOpenAfterEnd() const {
    return !isRunning() && today(server) < firstDay() + dayCount() + activity->pageDaysAfterEnd;
}

int Season::start() const {
    return endOfDay(firstDay() - 1) + 1;
}

int Season::end() const {
    return endOfDay(firstDay() + dayCount() - 1);
}

int Season::secondsLeft() const {
    const int endSecond =
        isRunning() ? end() : endOfDay(firstDay() + dayCount() + activity->pageDaysAfterEnd - 1);
    // The end second still belongs to the season, hence the + 1: during that second, 1 is left.
    return std::max(0, endSecond + 1 - secondsNow(server));
}

Value Season::updateData(Player& player) const {
    Value data = player.own(activity->dataKey);
    // The current day becomes 0 once the page has closed, which triggers the payout without
    // waiting for the next season. For an earlier season it is that season's own first day, so an
    // `unclaimedRewards` callback can call updateData() on the season it receives and gets the old
    // data, not another payout.
    const int savedFirstDay = data["season"]["begun"].toInt(),
              currentFirstDay = earlierFirstDay || isListed() ? firstDay() : 0;
    if (savedFirstDay == currentFirstDay && data.has("season"))
        return data["season"];
    // The callback must run before the data is replaced below, as it may read what the player
    // earned. Once the new first day is stored, further calls return early and don't pay again.
    UnclaimedRewards unclaimedRewards;
    if (savedFirstDay && activity->unclaimedRewards)
        unclaimedRewards = activity->unclaimedRewards(earlierSeason(savedFirstDay), player);
    data.set("season", {{"begun", currentFirstDay}});
    addUnclaimedRewards(server, player, unclaimedRewards);
    return data["season"];
}

void startActivityToday(Server& server, int type) {
    // firstDay() reads this switch on each call, so existing Season objects change at once. The
    // shared data keeps the start for addActivity() to restore.
    server.switches.activityStarts[type] = today(server);
    server.players.sharedData(MANUAL_STARTS_KEY).set(std::to_string(type), today(server));
}

Season addActivity(Server& server, Activity activity) {
    // A season that was started by hand must survive a restart of the server. Otherwise it would begin on its
    // usual weekday again, count as a new season, and reward the same top-ups a second time.
    if (const Value start = server.players.sharedData(MANUAL_STARTS_KEY)[std::to_string(activity.type)];
        !start.isNone())
        server.switches.activityStarts[activity.type] = start.toInt();
    const Season season(server, activity);
    // Players who don't open the page get their unclaimed rewards too.
    if (activity.unclaimedRewards)
        callRegularly(server, [season](Player& player) { season.updateData(player); });
    server.on.addToReply(
        game::ActivityCmd::OPEN_ACTIVITY,
        [](Player&, const Value&) {
            return successReply({{"listVO", Value::array()}});
        },
        [activity, season](Player& player, const Value& reply) {
            const bool isShownTo = !activity.isShownTo || activity.isShownTo(player);
            const bool hasRewardsLeft = !activity.hasRewardsLeft || activity.hasRewardsLeft(season, player);
            // While the season runs, `hasRewardsLeft` is called but doesn't affect the listing.
            if (isShownTo && (season.isRunning() || (season.isOpenAfterEnd() && hasRewardsLeft)))
                reply["listVO"].append(listEntryOf(activity, season));
        });
    return season;
}

}  // namespace localserver
