// Merit (战功), which players gain in the encounter arena. The rankings and the rewards depend on it.
#pragma once

#include "game/records/arena/RankListVO.h"
#include "localserver/arena/Periods.h"

namespace localserver {

/// After this number of fights in a day, the player receives a reward, even if he has lost them.
constexpr int FIGHTS_FOR_DAILY_REWARD = 3;
/// Only players with at least this number of fights in a week get the weekly reward.
constexpr int FIGHTS_FOR_WEEKLY_REWARD = 5;
/// In one day, only this number of victories over the same player brings merit.
constexpr int MAX_MERIT_VICTORIES_PER_OPPONENT = 3;

/// The arena's room, and all sentences about merit, contain the saved merit multiplied by this factor.
constexpr int SHOWN_MERIT_FACTOR = 10;

/// The merit and the fights of one player in the encounter arena.
class Merits {
public:
    using Ranking = game::RankListVO::RankType;

    Merits(Server& server, Player& player);

    /// The player's merit in one of the two rankings: for fights of one against one, or of two against two.
    int meritIn(Ranking ranking) const;
    bool hasMerit() const { return meritIn(Ranking::SINGLES) > 0 || meritIn(Ranking::PAIRS) > 0; }
    int rankIn(Ranking ranking) const;
    /// The ranking in which the player has the better rank. The player's rewards depend on that rank.
    Ranking bestRanking() const;
    int fightsToday() const;
    int fightsOfWeek() const;
    /// Returns whether the player will get a reward at the end of this period, even if he does not fight any
    /// more.
    bool expectsReward(Period period) const;
    /// The player's victories in percent of all his fights.
    int winRate() const;
    /// The number of victories until today's next reward, or 0 if there are no more rewards today.
    int winsUntilReward() const;

    /// The usual change of the merit after a fight. A victory over a shadow brings another amount, and some
    /// victories bring none.
    static int usualChange(Ranking ranking, bool isWon);
    /// Records a fight, and sends the rewards that the player has reached with it. Calls rewardEndedPeriods()
    /// first. Returns how much the merit has really changed: it never falls below 0.
    int recordFight(Ranking ranking, bool isWon) {
        return recordFight(ranking, isWon, usualChange(ranking, isWon));
    }
    int recordFight(Ranking ranking, bool isWon, int change);
    /// Changes the merit without recording a fight. Returns the real change.
    int changeMerit(Ranking ranking, int change);
    /// Returns whether the player has beaten this opponent so often today that another victory brings no
    /// merit.
    bool hasBeatenTooOften(int opponent) const;
    /// Records a victory over these opponents. Returns false if it brings no merit.
    bool recordVictoryAndCheckLimit(const std::vector<int>& opponents);
    /// Sends the player's rewards for the periods that have ended: for each day on which he was in the game and
    /// had merit, for each week in which he has fought often enough, and for each month in which he has fought.
    /// If a month has ended, his merit begins at 0 again.
    void rewardEndedPeriods();
    /// Call this when the player signs in, and again every minute while he is online. Calls
    /// rewardEndedPeriods(), and takes a tenth of a high merit if the player's last visit was a week ago or
    /// earlier. With merit, he will be rewarded for this day even if he does not fight.
    void recordVisit();

private:
    /// The data that is only kept until midnight: today's fights, victories and beaten players.
    Value dataOfToday() const;
    /// The player's merit in a month. If the month is over, this is his merit at its end.
    int meritInMonth(int month, Ranking ranking) const;
    bool hasMeritInMonth(int month) const;
    /// The better of the player's two ranks in that month, at this moment in seconds since 1970.
    int rankInMonth(int month, int moment) const;
    /// Keeps the merit of the month that has ended, and begins again with 0.
    void startNewMonth(int endedMonth);

    Server& server;
    Player& player;
    Value own;
};

/// All real and simulated players in the order of their ranks. Each is an object {id, name, career, merit,
/// rate}. `rate` is the percentage of victories.
std::vector<Value> standings(Server& server, Merits::Ranking ranking);
/// Changes the merit of a simulated player after a fight. Returns the real change: his merit never falls below
/// 0 either.
int changeSimulatedMerit(Server& server, int simulatedPlayer, Merits::Ranking ranking, int change);

}  // namespace localserver
