// One fight in the encounter arena: its plan, and the merit that each player gains or loses.
#pragma once

#include <map>

#include "localserver/arena/Merits.h"
#include "localserver/battle/Battle.h"

namespace localserver {

class Match {
public:
    /// Both sides are lists of ids. `victoryMerit` is the merit that a victory brings; 0 means the usual
    /// amount.
    Match(Server& server, std::vector<int> attackers, std::vector<int> defenders, int victoryMerit);

    BattlePlan plan() const;
    /// Changes the merit of all players who have fought to the end.
    void recordResults(const BattleOutcome& outcome);
    /// Sends the player the data for the last screen of the battle.
    void showResult(Player& player, bool won);

private:
    bool isAttacking(int person) const;
    const std::vector<int>& sideOf(int person) const { return isAttacking(person) ? attackers : defenders; }
    const std::vector<int>& opponentsOf(int person) const {
        return isAttacking(person) ? defenders : attackers;
    }
    /// The change of the merit after a victory or a defeat, without the special cases.
    int usualChange(bool isWon) const;
    /// Records the player's fight. Returns the change of his merit.
    int recordFight(Player& player, bool isWon) const;
    int changeOf(int person) const;
    /// The text that tells a winner why he has gained no merit.
    std::string reasonForNoMerit() const;
    /// Describes all players of a side. `reader` is the player who reads the list, so he is at the top of his
    /// side.
    Value describeSide(std::vector<int> side, int reader) const;
    Value describePerson(int person) const;

    Server& server;
    const std::vector<int> attackers, defenders;
    const int victoryMerit;
    const Merits::Ranking ranking;
    /// The merit that each person has gained or lost. The key is the person's id.
    std::map<int, int> meritChanges;
    /// The losers surrendered before both sides had finished a turn. Then nobody gains merit.
    bool wasGivenUpEarly = false;
};

}  // namespace localserver
