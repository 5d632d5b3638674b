// The activities that the activities window lists. A feature adds its activity with one call, and asks the
// returned season whether the activity is running:
//
//     const Season season = addActivity(server, {.type = ActivityType::GEM_MINE, .firstWeekday = 2, .days = 3});
//     refuseIf(!season.isRunning(), "活动已经结束");
//
// The chat command "/event 25" starts the activity of type 25 today.
#pragma once

#include "game/records/activity/ActivityType.h"
#include "localserver/player/Rewards.h"

namespace localserver {

class Season;
class Server;
using game::ActivityType;

/// Describes an activity for the activities window. The window lists it while it is running and, if
/// `pageDaysAfterEnd` is set, for some days afterwards.
struct Activity {
    /// See ActivityType. An activity without a page of its own can have any other number.
    int type;
    std::string description = {};
    /// The rows of the reward table, for an activity without a page of its own.
    Value rewards = Value::array();
    /// Returns whether the activities window lists the activity for this player. If this is not set,
    /// everybody sees the activity.
    std::function<bool(Player&)> isShownTo = {};
    /// The weekday on which the activity begins every week: 0 is Monday.
    int firstWeekday = 0;
    /// The number of days that the activity runs.
    int days = 7;
    /// The number of days after the end on which players can still open the page, for example to exchange
    /// what they have earned.
    int pageDaysAfterEnd = 0;
    /// Returns whether the window still lists the activity for this player after the end, because he can
    /// claim something. If this is not set, everybody still sees it.
    std::function<bool(const Season&, Player&)> hasRewardsLeft = {};
    /// The key of the data that Season::updateData() returns. Empty if the activity needs no data.
    std::string dataKey = {};
    /// Returns the rewards that the player has earned in a season, but not claimed. Called once after a
    /// season, when its page has closed or the next season has begun.
    std::function<UnclaimedRewards(const Season&, Player&)> unclaimedRewards = {};
};

/// A season of an activity, from its first day to its last. Usually it is the current one: when a new season
/// begins, the same object describes the new one. If no season is running, it describes the last one.
class Season {
public:
    Season(Server& server, const Activity& activity);

    bool isRunning() const;
    /// Returns whether the activity has ended, but its page is still open.
    bool isOpenAfterEnd() const;
    bool isListed() const { return isRunning() || isOpenAfterEnd(); }

    /// The first and the last second of the season, in seconds since 1970.
    int start() const;
    int end() const;
    /// The number of the first day, see today().
    int firstDay() const;
    /// The number of days from the start to the end.
    int dayCount() const;
    /// The seconds until the activity ends or, after its end, until its page closes.
    int secondsLeft() const;

    /// Returns the player's data for the current season. If he still has data of an earlier season, this
    /// function first gives him the rewards that he has not claimed, and then empties the data.
    Value updateData(Player& player) const;

private:
    /// Returns an earlier season, which began on `firstDay`.
    Season earlierSeason(int firstDay) const;

    Server& server;
    std::shared_ptr<const Activity> activity;
    /// The first day and the number of days, if this object stands for an earlier season. Otherwise 0.
    int earlierFirstDay = 0, earlierDayCount = 0;
};

/// Adds an activity to the activities window, and returns its season.
Season addActivity(Server& server, Activity activity);
/// Starts an activity today, even if this is not its usual weekday.
void startActivityToday(Server& server, int type);

}  // namespace localserver
