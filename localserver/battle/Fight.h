// The rules of a battle. Only the local server decides what happens; the client just shows it.
//
// The board has ten columns. The generals stand in the first and in the last column. The sides take turns:
// - First, the side plays cards. New units begin near its general.
// - Then each of its units except walls walks a few squares, until an enemy is in reach, and strikes him.
//
// A unit that reaches the end of its row strikes an enemy general, even if he stands in another row. A side
// has lost when all its generals are dead. Skills.cpp lists what skills and spells do.
#pragma once

#include <functional>
#include <map>
#include <random>

#include "engine/core/Record.h"
#include "localserver/battle/Skills.h"
#include "localserver/player/CombatStats.h"

namespace localserver {

using namespace engine;

/// Side 1 attacks from the left, side 2 defends. 0 stands for neither.
using SideNumber = int;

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

/// Many functions return a list of elements for the client, or add elements to the list `elements`. An
/// element is one step of the battle: the unit that acts, and the units that are affected.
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

    /// Puts the player's hand back into the deck, shuffles the deck unless its order is fixed, and gives him
    /// a new first hand.
    void redeal(int player);
    /// Begins a side's turn: the cards in the hands of its players wait one turn less, and each player whose
    /// hand has space gets a new card from his deck.
    void beginTurn(SideNumber side);
    /// Plays a card of the hand; `tid` is its number in this battle. Returns the elements that show the
    /// result. If the card can't be played now or there, returns none and sets `refusal`.
    Value playCard(int player, int tid, int column, int row, std::string& refusal);
    /// Plays the player's ready cards for him, and returns the elements that show it.
    Value playAutomatically(int player);
    bool hasReadyCard(int player) const;
    /// Removes a unit of this player, or of a simulated partner, from the board. Returns none if there is no
    /// such unit.
    Value withdrawUnit(int player, int column, int row);
    /// Lets all units of a side act, which ends its turn.
    Value letUnitsAct(SideNumber side);

    SideNumber sideOf(int player) const;
    std::vector<int> playersOf(SideNumber side) const;
    /// The side that has won, or 0 while both sides have a general.
    SideNumber winner() const;
    /// The remaining life of each player's general. The key is the player's id.
    std::map<int, int> generalLife() const;
    /// The damage that a side has done to the enemy's generals.
    int damageDealtBy(SideNumber side) const { return damageDealt[side]; }
    /// The cards of the units that each player has lost for good. The key is the player's id.
    std::map<int, std::vector<int>> lostUnits() const;
    /// Returns the side that wins if the battle takes too long: the side whose generals have more life, in
    /// percent of each general's maximum. The percentages of two generals are added. If both sides are equal,
    /// side 2 wins.
    SideNumber lessHurtSide() const;

private:
    /// A card in a player's hand.
    struct HandCard {
        /// The card's number in this battle. Its unit on the board gets the same number.
        int tid;
        int id;
        /// The number of turns until the card can be played.
        int waitTurns;
    };
    /// A fighter during the battle. `fighter.deck` contains only the cards that he has not taken into his
    /// hand yet.
    struct FighterState {
        Fighter fighter;
        SideNumber side;
        std::vector<HandCard> hand;
        /// The cards of dead units and used spells.
        std::vector<int> graveyard;
    };
    /// A general, or a card that has been played on the board.
    struct Unit {
        int tid;
        int card;
        /// The id of the player or simulated fighter.
        int owner;
        SideNumber side;
        int column, row;
        int hp, fullHp;
        /// The attack without buffs.
        int baseAttack;
        /// The greatest distance to a target, in columns. The skill `LONG_SHOT` adds one more.
        int reach;
        bool isGeneral;
        /// One bit for each skill id. Skills are checked so often that a list would be too slow.
        std::uint64_t skills = 0;
        /// `true` after the first strike. Some skills only work in the first strike.
        bool hasStruck = false;
        /// What the skill `BROTHERHOOD` adds to attack and life, in percent.
        int brotherhoodPercent = 0;
        std::vector<Condition> conditions = {};

        /// The change of the column when the unit moves towards the enemy: 1 or -1.
        int forward() const { return side == 1 ? 1 : -1; }
        /// The attack including the effects of buffs and of the skill `BROTHERHOOD`.
        int attack() const;
        /// Returns false for all skills while the unit is silenced.
        bool hasSkill(int skill) const;
        bool hasBuff(Buff buff) const;
        /// Returns the sum of the strengths of all conditions with this buff.
        int strengthOf(Buff buff) const;
    };
    /// The damage of a strike or a spell, before the skills and buffs of the target change it.
    struct Blow {
        int damage;
        bool isCritical = false;
        bool isBlocked = false;
    };
    /// A rectangle of the board. Parts of it may lie outside the board.
    struct Area {
        int column, row, columns, rows;
    };

    /// Returns true for the cards of walls. Walls neither walk nor strike.
    static bool isWall(int card);
    /// Returns true for cards that become units, which is every card except spells.
    static bool isUnitCard(int card);
    static int percentOf(int whole, int percentage);
    /// Creates an element from the unit that acts and the units that are affected.
    static Value makeElement(Value acting, Value affected = Value::array());
    /// Describes a unit for the client, and the action that it does or suffers.
    static Value unitEntry(const Unit& unit, int action);
    static Value unitEntry(const Unit& unit, int action, const Condition& condition);

    FighterState* stateOf(int player);
    const FighterState* stateOf(int player) const;
    Unit* unitAt(int column, int row);
    void takeTurn(Unit& unit, Value& elements);
    /// Moves the unit forward until an enemy is in reach or its steps are used up.
    void walk(Unit& unit, Value& elements);
    /// Removes all dead units from the board, after their last skills. Then calls updateBrotherhood().
    void removeDeadUnits(Value& elements);

    // Defined in FightCards.cpp.
    void drawCard(FighterState& state);
    void delayUnplayedCards(SideNumber side);
    /// The squares on which the server can play the card for a player. For a unit, the best squares come
    /// first.
    std::vector<std::pair<int, int>> squaresFor(const FighterState& state, int card);
    std::vector<std::pair<int, int>> freeSquares(SideNumber side);
    /// Returns the life of the card, together with what the fighter's bonus adds.
    static int lifeOfNewUnit(const FighterState& state, int card);
    Unit& addUnit(const FighterState& state, int tid, int card, int column, int row);
    Value playUnitCard(FighterState& state, const HandCard& card, int column, int row);

    // Defined in FightSpells.cpp.
    Value playSpellCard(FighterState& state, const HandCard& card, int column, int row);
    Unit* reviveLastUnit(FighterState& state, Value& effects);
    Area areaOf(int spell, int column, int row) const;
    std::vector<Unit*> unitsReachedBy(int spell, SideNumber side, int column, int row);
    bool isWorthCasting(int spell, const FighterState& state, const Unit& target) const;

    // Defined in FightBlows.cpp.
    Unit* targetOf(const Unit& unit);
    void strike(Unit& unit, Unit& target, Value& elements);
    /// Pushes the target back by one column, if it is alive and the square is free. Then returns true, and
    /// changes `hit`, the target's entry in the element, so that the client shows it.
    bool knockBack(Unit& target, Value hit);
    void landBlow(const Blow& blow, Unit& target, Value& effects);
    void hurt(Unit& unit, int points, Value& effects);
    void heal(Unit& unit, int life, Value& effects);

    // Defined in FightSkills.cpp.
    /// Returns true by chance, with this probability in percent.
    bool happensByChance(double percentage);
    /// Uses all skills of the unit that work at this moment. Returns the ids of those that had an effect.
    std::vector<int> useSkills(Unit& unit, Effect::When when, Unit* opponent, Value& effects);
    /// Like useSkills(), but shows the skills in an element of their own.
    void showSkills(Unit& unit, Effect::When when, Unit* opponent, Value& elements);
    /// Adds an element that shows what the unit's skills have done. Adds none if `effects` is empty.
    void showEffects(const Unit& unit, const std::vector<int>& used, const Value& effects, Value& elements);
    std::vector<Unit*> skillTargets(Effect::Whom whom, Unit& unit, Unit& opponent);
    static bool isSkillTarget(Effect::Whom whom, const Unit& candidate, const Unit& unit,
                              const Unit& opponent);
    /// Adds a condition to a unit, but never to a general. If the unit already has the same buff with
    /// the same strength, only the condition with more turns stays. Conditions that last for the whole battle
    /// are always added.
    void addCondition(Unit& unit, const Condition& condition, Value& effects);
    /// Removes the conditions for which the function returns true.
    void removeConditions(Unit& unit, const std::function<bool(const Condition&)>& shouldRemove,
                          Value& effects);
    /// Removes all harmful conditions.
    void cleanse(Unit& unit, Value& effects);
    /// Burning and poisoned units lose life.
    void applyDamageOverTime(Unit& unit, Value& elements);
    /// Shortens the unit's conditions by one turn, and removes those that are over. Conditions that last for
    /// the whole battle don't change.
    void countDownConditions(Unit& unit, Value& elements);

    // Defined in FightTalents.cpp.
    Blow makeBlow(const Unit& unit, const Unit& target);
    /// Returns the damage that the target really takes, with its skills and buffs, and the skill `IRON_WALL`
    /// of comrades beside it.
    int adjustedDamage(const Unit& target, int damage) const;
    /// The living units of the same side, without this unit and without generals.
    std::vector<Unit*> comradesOf(const Unit& unit);
    /// Returns the enemy in reach whose skill `TAUNT` attracts the unit's blows, or null.
    Unit* taunterOf(const Unit& unit, int reach);
    /// Returns true if the target's skill `EMPTY_FORT` prevents the blow. Then adds an element that shows the
    /// skill.
    bool tryBluff(const Unit& target, Value& elements);
    /// Returns the unit that takes the blow: a bodyguard of the target, otherwise the target.
    Unit& blowReceiver(Unit& target);
    /// Carries out a blow. Units that form a wall of shields with the target take a part of the damage.
    void shareBlow(Blow blow, Unit& target, Value& effects);
    /// The chained comrades of the target lose life too: a part of `damage`.
    void damageChainedUnits(const Unit& target, int damage, Value& effects);
    /// Calculates the effects of the skill `BROTHERHOOD` again, after units have come or died.
    void updateBrotherhood(Value& elements);

    std::vector<FighterState> fighterStates;
    std::vector<Unit> units;
    const int rows;
    /// The last number that a card or unit got in this battle.
    int lastTid = 0;
    /// The damage that each side has done to the enemy's generals. The index is the number of the side.
    int damageDealt[3] = {};
    std::minstd_rand randomNumber;
};

}  // namespace localserver
