// The activities that the activities window lists. A feature adds its activity with one call, and asks the
// returned season whether the activity is running:
//
//     const Season season = addActivity(server, {.type = 25, .firstWeekday = 2, .days = 3});
//     if (!season.isRunning())
//         return result(0, "活动已经结束");
//
// The chat command "/event 25" starts the activity of type 25 today.
#pragma once

#include "localserver/player/Rewards.h"

namespace localserver {

class Season;
class Server;

/// Describes an activity. The activities window lists it while it is running and, if `pageDaysAfterEnd` is
/// set, for some days afterwards. The functions `isShownTo` and `hasRewardsLeft` can hide it from a player.
struct Activity {
    /// The number by which the client knows the activity.
    int type;
    std::string description = {};
    /// The rows of the reward table, for an activity without a page of its own.
    Value rewards = Value::array();
    /// Returns whether the activities window lists the activity for this player. If it is not set, everybody
    /// sees the activity. No activity sets it at present.
    std::function<bool(Player&)> isShownTo = {};
    /// The weekday on which the activity begins every week: 0 is Monday.
    int firstWeekday = 0;
    /// The number of days that the activity runs.
    int days = 7;
    /// The number of days after the end during which the page stays open, for example so that players can
    /// exchange what they have earned.
    int pageDaysAfterEnd = 0;
    /// Returns whether the page stays open for this player after the end, because he can still claim
    /// something. If it is not set, the page stays open for everybody.
    std::function<bool(const Season&, Player&)> hasRewardsLeft = {};
    /// The key under which the player's file keeps the data for Season::updateData(). Empty if the activity needs
    /// no data.
    std::string dataKey = {};
    /// Returns what the player has earned in a season, but not claimed. It is called once for each season,
    /// after the season's page has closed or a new season has begun. It is not called for players who have no
    /// data of the season.
    std::function<UnclaimedRewards(const Season&, Player&)> unclaimedRewards = {};
};

/// One season of an activity: the time from its first day to its last, by the server's clock.
class Season {
public:
    Season(Server& server, const Activity& activity);

    bool isRunning() const;
    /// Returns whether the activity has ended, but its page is still open.
    bool isOpenAfterEnd() const;
    bool isListed() const { return isRunning() || isOpenAfterEnd(); }

    /// The first and the last second of the current season, in seconds since 1970. If no season is running,
    /// these are the times of the last one.
    int start() const;
    int end() const;
    /// The number of the first day, see today().
    int firstDay() const;
    /// The number of days from the start to the end.
    int dayCount() const;
    /// The seconds until the activity ends or, after its end, until its page closes.
    int secondsLeft() const;

    /// Returns the data that the player's file keeps for the current season. If the data belong to an earlier
    /// season, this function first gives the player the rewards that he has not claimed, informs him by a
    /// letter, and empties the data.
    Value updateData(Player& player) const;

private:
    /// Returns the season that began on `firstDay`. This day comes from the player's data, because the server
    /// does not store earlier seasons.
    Season earlierSeason(int firstDay) const;

    Server& server;
    std::shared_ptr<const Activity> activity;
    /// The first day and the number of days, if this object stands for an earlier season. Otherwise 0.
    int earlierFirstDay = 0, earlierDayCount = 0;
};

/// Adds an activity to the activities window. The returned object always describes the current season.
Season addActivity(Server& server, Activity activity);
/// Starts an activity today, even if this is not its usual weekday.
void startActivityToday(Server& server, int type);

}  // namespace localserver
