// War merit: what fighting in the encounter arena brings, and who has how much of it.
#pragma once

#include "game/records/arena/RankListVO.h"
#include "localserver/Server.h"

namespace localserver {

/// So many fights a day bring a gift, won or lost.
constexpr int FIGHTS_FOR_A_GIFT = 3;
/// The week pays only those who fought so often in it.
constexpr int FIGHTS_FOR_THE_WEEK = 5;
/// So many victories a day over the same player bring merit.
constexpr int PAID_VICTORIES_OVER_ONE = 3;

class Merits {
public:
    using Board = game::RankListVO::Board;

    Merits(Server& server, Player& player);

    int of(Board board) const;
    int rank(Board board) const;
    /// The one of his two boards that pays him better.
    Board best() const;
    int fightsToday() const;
    int fightsOfWeek() const;
    int winRate() const;
    /// Victories until today's next gift; 0 when there is none left.
    int winsMissing() const;

    /// What a fight between strangers does to their merit.
    static int usualChange(Board board, bool isWon);
    /// Counts a fight, and sends what it earns. Returns the change of his merit, which never falls below 0.
    int count(Board board, bool isWon) { return count(board, isWon, usualChange(board, isWon)); }
    int count(Board board, bool isWon, int change);
    /// Changes his merit and counts no fight.
    int change(Board board, int change);
    /// False once he has beaten one of them too often today: else two accounts would rise by appointment.
    bool countVictoryOver(const std::vector<int>& opponents);
    /// The periods that have ended since he last fought pay him by his rank.
    void settle();
    /// When he signs in: settles, and takes a tenth from whoever rested on much merit for a week.
    void greet();

private:
    Value today() const;
    /// Also when he has been paid for it, and has begun anew.
    int inMonth(int month, Board board) const;
    /// On the better of his boards.
    int placeIn(int month) const;
    void closeMonth(int month);

    Server& server;
    Player& player;
    Value kept;
};

/// Everybody's merit on a board, the best first: {id, name, career, merit, rate, power}.
std::vector<Value> standings(Server& server, Merits::Board board);

}  // namespace localserver
