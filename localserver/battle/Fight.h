// The rules of a battle. The client decides nothing, so that they may stay simple.
//
// The generals stand at both ends of a board of ten columns. In turn each side puts cards on its three
// columns; then its units act: who has an enemy in reach strikes, the others walk on. Who stands before the
// far end with nobody in the way strikes the general. The side without a general has lost.
#pragma once

#include <map>
#include <random>

#include "engine/core/Record.h"

namespace localserver {

using namespace engine;

/// 1 attacks, from the left; 2 defends.
using SideNumber = int;

struct Fighter {
    /// Negative for one whom the computer plays.
    int id = -1;
    std::string name;
    int level = 1;
    int hp = 60;
    int career = 51;
    int sex = 1;
    /// The general's picture: a folder of the atlas "hero", or the number of a card's pictures.
    std::string picture = "0";
    /// Card ids.
    std::vector<int> deck = {};
    /// His combat power; 0 reckons it from the level.
    int power = 0;
    /// The item that he wears on his back.
    int wings = 0;
};

class Fight {
public:
    Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders, int rows,
          unsigned seed);

    /// The fields of the first push that tell who fights.
    void describe(Value& opening) const;
    /// Everybody as he stands now: one element for each.
    Value board() const;
    /// What one player holds, with the side whose turn begins.
    Value status(int player, SideNumber next, int round) const;
    Value statuses(SideNumber next, int round) const;

    /// Puts the first hand back, and draws another.
    void redeal(int player);
    /// Draws a card, and lets those in the hand come closer to being ready.
    void beginTurn(SideNumber side);
    /// Plays a card of the hand. The elements that show it; none, with the reason in `refusal`, when that
    /// can't be.
    Value play(int player, int card, int column, int row, std::string& refusal);
    /// Plays what the computer would play.
    Value playAlone(int player);
    bool hasReadyCard(int player) const;
    /// Takes one of the player's units off the board.
    Value withdraw(int player, int column, int row);
    /// All units of a side act.
    Value act(SideNumber side);

    SideNumber sideOf(int player) const;
    std::vector<int> playersOf(SideNumber side) const;
    /// 0 while both sides have a general.
    SideNumber winner() const;
    /// What the general of each player has left.
    std::map<int, int> life() const;
    /// Who has lost less, when a battle takes too long.
    SideNumber stronger() const;

private:
    struct HandCard {
        int tid;
        int id;
        int wait;
    };
    struct Warrior {
        Fighter who;
        SideNumber side;
        std::vector<HandCard> hand;
        std::vector<int> dead;
    };
    struct Unit {
        int tid;
        int card;
        int owner;
        SideNumber side;
        int column, row;
        int hp, fullHp;
        int damage;
        int reach;
        bool isGeneral;
    };

    Warrior* find(int player);
    const Warrior* find(int player) const;
    Unit* at(int column, int row);
    void draw(Warrior& warrior);
    std::vector<std::pair<int, int>> placesFor(const Warrior& warrior, int card);
    std::vector<Unit*> reachedBy(int spell, SideNumber side, int column, int row);
    void walk(Unit& unit, Value& elements);
    Value join(Warrior& warrior, const HandCard& card, int column, int row);
    Value cast(Warrior& warrior, const HandCard& card, int column, int row);
    Value strike(Unit& unit, Unit& target);
    Unit* targetOf(const Unit& unit);
    void hurt(Unit& unit, int damage, Value& effects);
    void bury();

    std::vector<Warrior> warriors;
    std::vector<Unit> units;
    const int rows;
    int lastTid = 0;
    std::minstd_rand chance;
};

}  // namespace localserver
