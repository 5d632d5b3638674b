// A player or a simulated fighter: how he enters a battle, and his cards during the battle.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "localserver/battle/Board.h"
#include "localserver/player/CombatStats.h"

namespace localserver {

/// What each unit of a fighter has in addition to the values of its card.
struct Bonus {
    int attack = 0, life = 0;
    int attackPercent = 0;
    /// Additional attack in percent for the cards of a family. The key is the `set_type` of the cards.
    std::map<int, int> familyPercent = {};
};

/// A soldier who stands on the board when the battle begins.
struct StartingSoldier {
    int card;
    /// Counted from the general's column, which is 0.
    int column;
    int row;
};

/// A player or a simulated fighter, as he enters a battle.
struct Fighter {
    /// The player's id, or a negative number for a simulated fighter.
    int id = -1;
    std::string name;
    int level = 1;
    /// The general's maximum life.
    int hp = 60;
    int career = 51;
    int sex = 1;
    /// The general's picture: the name of a folder in the atlas "hero", or of an atlas that only contains
    /// this general.
    std::string picture = "0";
    /// The ids of the cards.
    std::vector<int> deck = {};
    /// The combat power that players see. 0 lets the server calculate it from the level.
    int power = 0;
    /// The item id of the general's wings, or 0.
    int wings = 0;
    /// The blue diamonds for which both sides fight. The client shows their number above the general.
    int diamonds = 0;
    CombatStats combatStats = {};
    /// The server plays for this player while he is away. His client gets no messages of the battle, and he
    /// can be in another battle at the same time.
    bool isAbsent = false;
    /// The life with which the general begins. 0 means `hp`, which is also the maximum.
    int startingLife = 0;
    /// The player gets his cards in the order of `deck`, without shuffling.
    bool isDeckOrdered = false;
    Bonus bonus = {};
    std::vector<StartingSoldier> startingSoldiers = {};
};

/// A card in a player's hand.
struct HandCard {
    /// The card's number in this battle. Its unit on the board gets the same number.
    int tid;
    int id;
    /// The number of turns until the card can be played.
    int waitTurns;
};

/// A fighter during the battle. `fighter.deck` contains only the cards that he has not taken into his hand
/// yet.
struct FighterState {
    Fighter fighter;
    SideNumber side;
    std::vector<HandCard> hand = {};
    /// The cards of dead units and used spells.
    std::vector<int> graveyard = {};

    /// Puts the hand back into the deck, shuffles the deck unless its order is fixed, and takes a new first
    /// hand. `lastTid` is the last number that a card or unit got in this battle.
    void redeal(Luck& luck, int& lastTid);
    /// The cards in the hand wait one turn less. If the hand has space, it gets a new card from the deck.
    void beginTurn(int& lastTid);
    /// A ready card that was not played must wait again, for half of its usual time. The client does the same
    /// with the cards in the hand, so no message is necessary.
    void delayUnplayedCards();
    /// Returns the life of the card's unit, together with what the fighter's bonus adds.
    int lifeOfNewUnit(int card) const;
    /// Creates the unit of a card.
    Unit newUnit(int card, int tid, Square square) const;

private:
    void takeCard(int& lastTid);
};

}  // namespace localserver
