// The rules of a battle. The client decides nothing, so that they may stay simple.
//
// The generals stand at both ends of a board of ten columns. In turn each side puts cards on its three
// columns; then its units act: who has an enemy in reach strikes, the others walk on. Who stands before the
// far end with nobody in the way strikes the general. The side without a general has lost. What skills and spells
// add to that stands in Skills.cpp.
#pragma once

#include <functional>
#include <map>
#include <random>

#include "engine/core/Record.h"
#include "localserver/battle/Skills.h"
#include "localserver/player/Prowess.h"

namespace localserver {

using namespace engine;

/// 1 attacks, from the left; 2 defends.
using SideNumber = int;

struct Bonus {
    int attack = 0, life = 0;
    int attackPercent = 0;
    /// What the cards of a family (`set_type`) have besides.
    std::map<int, int> familyPercent = {};
};

struct Standing {
    int card;
    /// Counted from his general, who stands at 0.
    int column;
    int row;
};

struct Fighter {
    /// Negative for one whom the computer plays.
    int id = -1;
    std::string name;
    int level = 1;
    int hp = 60;
    int career = 51;
    int sex = 1;
    /// The general's picture: a folder of the atlas "hero", or the number of an atlas of his own.
    std::string picture = "0";
    /// Card ids.
    std::vector<int> deck = {};
    /// His combat power; 0 reckons it from the level.
    int power = 0;
    /// The item that he wears on his back.
    int wings = 0;
    /// What they fight for, in a badge at the general.
    int diamonds = 0;
    Prowess prowess = {};
    /// The computer plays him, though he is a player: his own client hears nothing of it, and he may be
    /// fighting elsewhere.
    bool isAbsent = false;
    /// What he begins with, where that is less than `hp`; 0 for all of it.
    int life = 0;
    /// His cards come as the deck names them.
    bool isStacked = false;
    /// What each of his soldiers has more.
    Bonus bonus = {};
    /// They stand on the board when the battle begins.
    std::vector<Standing> soldiers = {};
};

class Fight {
public:
    Fight(const std::vector<Fighter>& attackers, const std::vector<Fighter>& defenders, int rows,
          unsigned seed);

    /// The fields of the first push that tell who fights, and which side begins.
    void describe(Value& opening, SideNumber first = 1) const;
    /// Everybody as he stands now: one element for each.
    Value board() const;
    /// The same for a battle that begins: one element for all, who come in with a light.
    Value entrance() const;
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
    /// Takes one of the player's units off the board, or one of a computer at his side.
    Value withdraw(int player, int column, int row);
    /// Ends the turn of a side: all its units act.
    Value act(SideNumber side);

    SideNumber sideOf(int player) const;
    std::vector<int> playersOf(SideNumber side) const;
    /// 0 while both sides have a general.
    SideNumber winner() const;
    /// What the general of each player has left.
    std::map<int, int> life() const;
    /// What a side took from the other's generals.
    int damageBy(SideNumber side) const { return damage[side]; }
    /// The soldiers whom each player lost for good.
    std::map<int, std::vector<int>> fallen() const;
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
        /// A bit for each, by its id: they are asked for at every step.
        std::uint64_t skills = 0;
        bool hasStruck = false;
        /// In percent of attack and life: what his sworn brothers add.
        int fervour = 0;
        std::vector<Condition> conditions = {};

        int forward() const { return side == 1 ? 1 : -1; }
        /// With its buffs.
        int attack() const;
        bool knows(int skill) const;
        bool suffers(Buff buff) const;
        int strengthOf(Buff buff) const;
    };
    struct Blow {
        int damage;
        bool isCritical = false;
        bool isBlocked = false;
    };
    /// Columns and rows from a corner, which may lie outside the board.
    struct Area {
        int column, row, columns, rows;
    };

    static bool isWall(int card);
    static bool isSoldier(int card);
    static int percent(int whole, int part);
    static Value element(Value acting, Value affected = Value::array());
    static Value entry(const Unit& unit, int action);
    static Value entry(const Unit& unit, int action, const Condition& condition);

    Warrior* find(int player);
    const Warrior* find(int player) const;
    Unit* at(int column, int row);
    void takeTurn(Unit& unit, Value& elements);
    void walk(Unit& unit, Value& elements);
    void bury(Value& elements);

    // In FightCards.cpp.
    void draw(Warrior& warrior);
    void keepCards(SideNumber side);
    std::vector<std::pair<int, int>> placesFor(const Warrior& warrior, int card);
    std::vector<std::pair<int, int>> freePlaces(SideNumber side);
    Unit& enlist(const Warrior& warrior, int tid, int card, int column, int row);
    Value join(Warrior& warrior, const HandCard& card, int column, int row);

    // In FightSpells.cpp.
    Value cast(Warrior& warrior, const HandCard& card, int column, int row);
    void revive(Warrior& warrior, Value& effects);
    Area areaOf(int spell, int column, int row) const;
    std::vector<Unit*> reachedBy(int spell, SideNumber side, int column, int row);
    bool isWorthCasting(int spell, const Warrior& warrior, const Unit& target) const;

    // In FightBlows.cpp.
    Unit* targetOf(const Unit& unit);
    Value strike(Unit& unit, Unit& target);
    void knockBack(Unit& target, Value hit);
    void land(const Blow& blow, Unit& target, Value& effects);
    void hurt(Unit& unit, int points, Value& effects);
    void heal(Unit& unit, int life, Value& effects);

    // In FightSkills.cpp.
    bool happens(double percentage);
    /// Gives the skills that changed something.
    std::vector<int> useSkills(Unit& unit, Effect::When when, Unit* other, Value& effects);
    /// Uses them in a step of their own.
    void showSkills(Unit& unit, Effect::When when, Unit* other, Value& elements);
    std::vector<Unit*> chosenBy(Effect::Whom whom, Unit& unit, Unit& other);
    static bool isMeant(Effect::Whom whom, const Unit& one, const Unit& unit, const Unit& other);
    void afflict(Unit& unit, const Condition& condition, Value& effects);
    void lift(Unit& unit, const std::function<bool(const Condition&)>& which, Value& effects);
    void cleanse(Unit& unit, Value& effects);
    /// Fire and poison take their toll.
    void smoulder(Unit& unit, Value& elements);
    void countDown(Unit& unit, Value& elements);

    // In FightTalents.cpp.
    Blow blowOf(const Unit& unit, const Unit& target);
    int guarded(const Unit& target, int damage) const;
    /// The living soldiers of a unit's side, without himself.
    std::vector<Unit*> comradesOf(const Unit& unit);
    Unit* taunterOf(const Unit& unit, int reach);
    /// Whether he keeps the enemy from striking.
    bool bluffs(const Unit& target, Value& elements);
    /// Who takes the blow that is aimed at him.
    Unit& bearerOf(Unit& target);
    /// A blow lands, and those in a wall of shields with the target take their part of it.
    void share(Blow blow, Unit& target, Value& effects);
    void passAlongChains(const Unit& target, int damage, Value& effects);
    /// Reckons anew what sworn brothers add to one another.
    void rally(Value& elements);

    std::vector<Warrior> warriors;
    std::vector<Unit> units;
    const int rows;
    int lastTid = 0;
    /// By side.
    int damage[3] = {};
    std::minstd_rand chance;
};

}  // namespace localserver
