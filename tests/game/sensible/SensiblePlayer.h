// A test player who plays the whole game sensibly: he fights the next mission, and when he loses, he first
// improves his deck, his cards and his equipment. This class decides what he does. A subclass does it, either
// with the server's rules alone or with the real client.
#pragma once

#include <map>
#include <set>

#include "localserver/Server.h"
#include "localserver/battle/Fight.h"

class SensiblePlayer {
public:
    virtual ~SensiblePlayer() = default;

    /// Plays the new player's guide, from the first story to its end.
    virtual void playGuide() = 0;
    /// Plays without a break for this time.
    void play(double minutes);
    /// Sets the clock to the next evening, and signs in again.
    void continueNextEvening();
    /// Prints a line with the player's progress since the last line. It begins with `day`.
    void printProgress(const std::string& day);

    int level() { return serverPlayer().number("level"); }
    /// The number of missions that the player has won, from 0 to 70.
    int missionsWon();
    bool hasWonCampaign();
    double minutesPlayed() const { return minutesPlayed_; }
    /// When something new opened to the player: the level that it needs, and the minute in which he reached
    /// that level.
    const std::map<int, int>& milestones() const { return milestones_; }
    localserver::Player& playerOnServer() { return serverPlayer(); }

protected:
    static constexpr int SILVER_PACK = 1, GOLD_PACK = 3;
    /// When the player comes in the evening, in minutes since midnight. Some features are only open at this
    /// time, such as the evening's meal, and the world boss appears before the player leaves.
    static constexpr int ARRIVAL_MINUTE = 19 * 60 + 40;

    virtual localserver::Server& gameServer() = 0;
    virtual localserver::Player& serverPlayer() = 0;

    virtual void signInAgain() = 0;

    // The player's actions. They return false if something was not possible, or if he has lost.
    virtual bool fight(int mission) = 0;
    virtual bool visitDungeon(int dungeon) = 0;
    virtual bool openPack(int pack) = 0;
    virtual void fillDeck() = 0;
    virtual void wearPiece(const engine::Value& piece) = 0;
    virtual void strengthenPiece(const engine::Value& piece) = 0;
    virtual bool upgradeCard(int card) = 0;
    virtual void decomposeSpareCards() = 0;
    virtual void sweep(int mission, int count) = 0;
    virtual void collectSweep() = 0;
    virtual bool eatMeal() = 0;
    virtual bool buyStamina() = 0;
    /// Claims the rewards of tasks, and all other rewards that are ready.
    virtual void claimRewards() = 0;
    /// Uses a feature that the other functions don't cover. Returns false if there is none left for today.
    virtual bool visitNextFeature() = 0;
    /// Claims what the player gets once a day.
    virtual void claimDailyRewards() = 0;

    /// Moves the clock forward, also for the time in which the player reads, thinks or watches.
    void passMinutes(double minutes);
    /// Calculates who wins a battle, and moves the clock forward by the time that it takes. Returns true if
    /// the player wins.
    bool calculateFight(const localserver::Fighter& own, const localserver::Fighter& enemy);
    /// Counts a use of a feature, for the next printed line.
    void countUse(const std::string& feature) { ++useCounts[feature]; }
    void countFight(bool wins);

    /// Returns the minutes so far and the milestones. A later run continues with them.
    engine::Value savedTimes() const;
    void restoreTimes(const engine::Value& saved);

private:
    void doNextAction();
    void continueCampaign();
    void improveStrength();
    bool buyPacks();
    bool wearBetterPieces();
    bool strengthenWornPieces();
    int experienceMissingForDemon();
    bool upgradeDeck(int reservedExperience);
    void tryFreePacks();
    void tryDungeon();
    void findStamina();
    void waitForChange();
    void startSweep();

    double minutesPlayed_ = 0, endMinute = 0, sweepEndMinute = 0;
    /// The minutes in which the player found nothing to do.
    double idleMinutes = 0;
    int defeats = 0, fights = 0, lostFights = 0;
    /// The ids of the dungeons in which the player has lost today.
    std::set<int> lostDungeons;
    std::map<std::string, int> useCounts;
    std::map<int, int> milestones_;
};
