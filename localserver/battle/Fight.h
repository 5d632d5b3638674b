// The rules of a battle. Only the local server decides what happens; the client just shows it.
//
// The board has ten columns. The generals stand in the first and in the last column. The sides take turns:
// - First, the side plays cards. New units begin near its general.
// - Then each of its units except walls walks a few squares, until an enemy is in reach, and strikes him.
//
// A unit that reaches the end of its row strikes an enemy general, even if he stands in another row. A side
// has lost when all its generals are dead.
//
// Blows.cpp contains the rules for a blow, Skills.cpp those for the skills of units, and Spells.cpp those for
// the spells of players. They change the life and the conditions of units with functions such as
// Fight::hurt(), which also tell the clients what has happened.
#pragma once

#include <functional>

#include "game/records/battle/ActionStatus.h"
#include "localserver/battle/Fighter.h"
#include "localserver/battle/Luck.h"
#include "localserver/battle/Story.h"

namespace localserver {

/// What a strike or a spell does to its target.
struct Blow {
    /// The damage before BattleBoard::adjustedDamage().
    int damage;
    bool isCritical = false;
    /// The target has blocked a part of the damage, or avoided all of it.
    bool isBlocked = false;
};

/// Many functions return a list of steps for the clients, see Story.h.
class Fight {
public:
    Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders, int rows,
          unsigned seed);

    /// Adds the fields of the battle's first push that describe the fighters and their cards. `firstSide` is
    /// the side that begins.
    void addOpeningFields(Value& opening, SideNumber firstSide = 1) const;
    /// Returns all units with their buffs, for a client that loads a battle which has already begun.
    Value boardElements() const;
    /// Returns all units for the beginning of a battle. The client shows how they appear.
    Value entranceElements() const;
    /// Returns the cards in one player's hand and graveyard. `nextSide` is the side whose turn begins, and
    /// `turn` the number of that turn.
    Value cardStatus(int player, SideNumber nextSide, int turn) const;
    Value cardStatuses(SideNumber nextSide, int turn) const;
    /// The fields of the push that begins a turn, with the blows of the last turn, which the clients show
    /// first. `nextSide` is 0 if no turn follows.
    Value turnFields(const Value& lastSteps, SideNumber nextSide = 0, int turn = 0) const;
    /// The fields of the push that ends the battle in this turn.
    static Value finishFields(SideNumber winner, int turn, int seconds);

    /// Puts the player's hand back into the deck, shuffles the deck unless its order is fixed, and gives him
    /// a new first hand.
    void redeal(int player);
    /// Begins a side's turn: the cards in the hands of its players wait one turn less, and each player whose
    /// hand has space gets a new card from his deck.
    void beginTurn(SideNumber side);
    /// Plays a card of the hand; `tid` is its number in this battle. Returns the steps that show the result. If
    /// the card can't be played now or there, returns none and sets `refusal`.
    Value playCard(int player, int tid, int column, int row, std::string& refusal);
    /// Plays the player's ready cards for him, and returns the steps that show it.
    Value playAutomatically(int player);
    /// Returns whether the player has a ready card that is of use now: a unit with a free square, or a spell
    /// that would help or harm somebody.
    bool hasPlayableCard(int player);
    /// Removes a unit of this player, or of a simulated partner, from the board. Returns none if there is no
    /// such unit.
    Value withdrawUnit(int player, int column, int row);
    /// Lets all units of a side act, which ends its turn.
    Value letUnitsAct(SideNumber side);
    /// Takes all life from the generals of a side.
    Value strikeDownGenerals(SideNumber side);

    SideNumber sideOf(int player) const;
    std::vector<int> playersOf(SideNumber side) const;
    /// The side that has won, or 0 while both sides have a general.
    SideNumber winner() const { return board.winner(); }
    /// The remaining life of each player's general. The key is the player's id.
    std::map<int, int> generalLife() const;
    /// The damage that a side has done to the enemy's generals.
    int damageDealtBy(SideNumber side) const { return damageDealt[side]; }
    /// The cards of the units that each player has lost for good. The key is the player's id.
    std::map<int, std::vector<int>> lostUnits() const;
    /// The side that wins if the battle takes too long.
    SideNumber lessHurtSide() const { return board.lessHurtSide(); }

    // The rest is for the rules in Blows.cpp, Skills.cpp and Spells.cpp. The next functions change units, and
    // tell the clients.

    /// Takes life from the unit: `points`, adjusted by BattleBoard::adjustedDamage(). If the unit dies, its card goes to
    /// its owner's graveyard. Generals have no card, and the skill `REBIRTH` can save a unit. Returns true if
    /// the unit has lost all its life, even if it was saved. `action` tells the clients what to show, see Story.
    bool hurt(Unit& unit, int points, int action = game::ActionStatus::HIT);
    bool hurt(Unit& unit, const Blow& blow);
    void heal(Unit& unit, int life);
    /// Adds a condition to a unit, but never to a general. If the unit already has the same buff with
    /// the same strength, only the condition with more turns stays. Conditions that last for the whole battle
    /// are always added.
    void addCondition(Unit& unit, const Condition& condition);
    /// Removes the conditions for which the function returns true.
    void removeConditions(Unit& unit, const std::function<bool(const Condition&)>& shouldRemove);
    /// Removes all dead units from the board, after their last skills. Then calls updateBrotherhood().
    void removeDeadUnits();
    /// Calculates the effects of the skill `BROTHERHOOD` again, after units have come or died.
    void updateBrotherhood();

    /// Returns the fighter with this id, or null.
    FighterState* fighter(int id);
    const FighterState* fighter(int id) const;
    Unit& addUnit(const FighterState& owner, int card, int tid, Square square);
    /// Returns the next number for a card or unit in this battle.
    int newTid() { return ++lastTid; }

    BattleBoard board;
    Luck luck;
    Story story;

private:
    void takeLife(Unit& unit, int points);
    /// Returns true if the unit has no life left, even if its skill brings it back.
    bool handleDeath(Unit& unit);

    std::vector<FighterState> fighters;
    int lastTid = 0;
    /// The damage that each side has done to the enemy's generals. The index is the number of the side.
    int damageDealt[3] = {};
};

}  // namespace localserver
