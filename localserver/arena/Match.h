// One fight in the encounter arena, and what it does to the merit of everybody in it.
#pragma once

#include <map>

#include "localserver/arena/Merits.h"
#include "localserver/battle/Battle.h"

namespace localserver {

class Match {
public:
    /// Both sides hold ids. A victory brings the `prize`; 0 stands for the usual merit.
    Match(Server& server, std::vector<int> attackers, std::vector<int> defenders, int prize);

    BattlePlan plan() const;
    void countResults(const BattleOutcome& outcome);
    /// Sends the player what his last screen shows.
    void showResult(Player& player, bool won);

private:
    bool isAttacking(int person) const;
    const std::vector<int>& sideOf(int person) const { return isAttacking(person) ? attackers : defenders; }
    const std::vector<int>& opponentsOf(int person) const {
        return isAttacking(person) ? defenders : attackers;
    }
    int usualChange(bool isWon) const;
    /// Returns the change of the player's merit.
    int countFight(Player& player, bool isWon) const;
    int changeOf(int person) const;
    /// What a winner reads who has gained no merit.
    std::string reasonForNoMerit() const;
    /// `reader` is the player who sees the list: he looks for himself at the head of his side.
    Value describeSide(std::vector<int> side, int reader) const;
    Value describe(int person) const;

    Server& server;
    const std::vector<int> attackers, defenders;
    const int prize;
    const Merits::Board board;
    /// How much merit each person has gained or lost, by his id.
    std::map<int, int> changes;
    /// The losers surrendered before both sides had had a turn.
    bool isThrownAway = false;
};

}  // namespace localserver
