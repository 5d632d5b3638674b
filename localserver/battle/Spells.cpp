#include "localserver/battle/Spells.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/CardData.h"
#include "game/records/generated/CardsAndItems.h"
#include "localserver/battle/Blows.h"

namespace localserver {

using Act = game::ActionStatus;
using game::Card;
using game::DataManager;

namespace {

/// The effects of a spell besides its damage or healing. The card's `damage` contains the points of damage or
/// healing.
struct SpellEffect {
    Condition condition = {};
    bool cleanses = false;
    /// Brings the player's last dead unit back to the board.
    bool revives = false;
};

SpellEffect spellEffect(int card) {
    // The keys are the card ids of the spells in their first grade. The effect is the same in all grades.
    static const std::map<int, SpellEffect> SPELLS{
        {Card::BATTLE_CRY, {.condition = {Buff::Inspired, 3, 50}}},
        {Card::FREEZING, {.condition = {Buff::Frozen, 2}}},
        {Card::PURIFICATION, {.cleanses = true}},
        {Card::RESURRECTION, {.revives = true}},
        {Card::FIRE_ARROWS, {.condition = BURNING}},
        {Card::SWAMP, {.condition = SLOW}},
        {Card::CHAIN_PLOT, {.condition = CHAINED}},
        {Card::BURNING_CAMPS, {.condition = BURNING}},
        {Card::EMPTY_CITY, {.condition = {Buff::Weak, 2, 30}}},
    };
    const auto found = SPELLS.find(card - DataManager::getCardByID(card)->grade + 1);
    return found == SPELLS.end() ? SpellEffect() : found->second;
}

/// A rectangle of the board. Parts of it may lie outside the board.
struct Area {
    int column, row, columns, rows;

    bool contains(const Unit& unit) const {
        return unit.column >= column && unit.column < column + columns && unit.row >= row &&
               unit.row < row + rows;
    }
};

// Returns the area that the client outlines for the spell.
// - An area of 3 by 3 squares has the chosen square in its middle.
// - Any other area begins at the chosen square. But if it is as wide or as high as the board, it begins at
//   the edge.
Area areaOf(int spell, Square square, int rows) {
    const auto skill = DataManager::getActiveSkillDataByID(spell);
    const std::string size = skill ? skill->area : "1,1";
    if (size == "3,3")
        return {square.column - 1, square.row - 1, 3, 3};
    const int width = Value(size).toInt(), height = Value(size.substr(size.find(',') + 1)).toInt();
    return {width >= COLUMNS ? 0 : square.column, height >= rows || size == "10,4" ? 0 : square.row, width,
            height};
}

std::vector<Unit*> unitsReachedBy(BattleBoard& board, int spell, SideNumber side, Square square) {
    const auto skill = DataManager::getActiveSkillDataByID(spell);
    const bool heals = skill && skill->target == 2, isForGenerals = skill && skill->target_type == 2;
    const Area area = areaOf(spell, square, board.rows);
    return board.unitsThat([&](const Unit& unit) {
        return area.contains(unit) && (unit.side == side) == heals && unit.isGeneral == isForGenerals;
    });
}

bool isWorthCasting(int spell, const FighterState& caster, const Unit& target) {
    const SpellEffect effect = spellEffect(spell);
    if (effect.revives)
        return std::ranges::any_of(caster.graveyard, isUnitCard);
    if (effect.cleanses)
        return target.hasHarmfulCondition();
    return target.side != caster.side || effect.condition.buff != Buff::None || target.hp < target.fullHp;
}

// Brings the player's last dead unit back to the board and returns it, or returns null if there is no dead
// unit or no free square. If the graveyard contains several copies of its card, this removes the first of
// them, because the client does the same.
Unit* reviveLastUnit(Fight& fight, FighterState& owner) {
    const auto last = std::find_if(owner.graveyard.rbegin(), owner.graveyard.rend(), isUnitCard);
    const std::vector<Square> squares = fight.board.freeSquares(owner.side, fight.luck);
    if (last == owner.graveyard.rend() || squares.empty())
        return nullptr;
    Unit& unit = fight.addUnit(owner, *last, fight.newTid(), squares.front());
    owner.graveyard.erase(std::ranges::find(owner.graveyard, unit.card));
    fight.story.tell(unit, Act::JOIN);
    fight.story.tell(unit, Act::REMOVE_DEAD_CARD);
    return &unit;
}

}  // namespace

// A spell hurts or heals the units in its area, or has the effects that spellEffect() lists, or both.
void castSpell(Fight& fight, FighterState& caster, const HandCard& spell, Square square) {
    const int power = DataManager::getCardByID(spell.id)->damage;
    const SpellEffect effect = spellEffect(spell.id);
    const bool isCritical = fight.luck.happens(caster.fighter.combatStats.spellCriticalRate());
    for (Unit* unit : unitsReachedBy(fight.board, spell.id, caster.side, square)) {
        if (power > 0 && unit->side == caster.side)
            fight.heal(*unit, power);
        else if (power > 0)
            fight.hurt(*unit, isCritical ? Blow{power * 2, true} : Blow{power});
        if (effect.cleanses)
            fight.removeConditions(*unit, &Condition::isHarmful);
        fight.addCondition(*unit, effect.condition);
    }
    Unit* revivedUnit = effect.revives ? reviveLastUnit(fight, caster) : nullptr;
    caster.graveyard.push_back(spell.id);
    const Area area = areaOf(spell.id, square, fight.board.rows);
    fight.story.endSpell(spell.id, spell.tid, caster.fighter.id, {area.column, area.row});
    if (revivedUnit)
        useSkills(fight, *revivedUnit, Effect::When::Entering);
    fight.removeDeadUnits();
}

std::vector<Square> squaresForSpell(BattleBoard& board, const FighterState& caster, int spell) {
    std::vector<Square> squares;
    for (const Unit& unit : board.units)
        if (const Square square{unit.column, unit.row};
            isWorthCasting(spell, caster, unit) &&
            std::ranges::count(unitsReachedBy(board, spell, caster.side, square), &unit))
            squares.push_back(square);
    return squares;
}

}  // namespace localserver
