// One fight in the encounter arena: its plan, and the merit that each player gains or loses.
#pragma once

#include <map>

#include "localserver/arena/Merits.h"
#include "localserver/battle/Battle.h"

namespace localserver {

class Match {
public:
    /// `attackers` and `defenders` are the ids of the people on both sides. `victoryMerit` is the merit that
    /// a victory brings; 0 means the usual amount.
    Match(Server& server, std::vector<int> attackers, std::vector<int> defenders, int victoryMerit);

    BattlePlan plan() const;
    /// Changes the merit of the players, and counts their fights. Leaves out players who gave up while a
    /// partner fought on: showResult() takes merit from them.
    void recordResults(const BattleOutcome& outcome);
    /// Sends the player the data for the last screen of the battle. Also takes merit from a player who gave
    /// up while a partner fought on.
    void showResult(Player& player, bool won);

private:
    bool isAttacking(int person) const;
    const std::vector<int>& sideOf(int person) const { return isAttacking(person) ? attackers : defenders; }
    const std::vector<int>& opponentsOf(int person) const {
        return isAttacking(person) ? defenders : attackers;
    }
    /// Returns the usual change of the merit after a victory or a defeat in this match. recordFight() can
    /// reduce it.
    int basicMeritChange(bool isWon) const;
    /// Changes the player's merit, and returns the change. Also counts the fight, unless the losers gave up
    /// early.
    int recordFight(Player& player, bool isWon) const;
    int meritChangeOf(int person) const;
    /// The text that tells a winner why he has gained no merit.
    std::string reasonForNoMerit() const;
    /// Describes all players of a side. If `reader` is one of them, he comes first.
    Value describeSide(std::vector<int> side, int reader) const;
    Value describePerson(int person) const;

    Server& server;
    const std::vector<int> attackers, defenders;
    const int victoryMerit;
    const Merits::Ranking ranking;
    /// The merit that each person has gained or lost. The key is the person's id. Simulated players have no
    /// saved merit, so their change is only shown.
    std::map<int, int> meritChanges;
    /// The losers surrendered before both sides had finished a turn. Then nobody gains merit.
    bool wasGivenUpEarly = false;
};

}  // namespace localserver
