// Spells: which units a spell reaches, and what it does to them.
#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/ActiveSkillData.h"
#include "game/records/common/CardData.h"
#include "localserver/battle/Board.h"
#include "localserver/battle/Fight.h"

namespace localserver {

using Act = game::ActionStatus;
using game::CardType;
using game::DataManager;

// A spell hurts or heals the units in its area, or has the effects that spellEffect() lists, or both.
Value Fight::playSpellCard(FighterState& state, const HandCard& played, int column, int row) {
    const int power = DataManager::getCardByID(played.id)->damage;
    const SpellEffect effect = spellEffect(played.id);
    const bool isCritical = happensByChance(state.fighter.combatStats.spellCriticalRate());
    Value effects = Value::array();
    for (Unit* unit : unitsReachedBy(played.id, state.side, column, row)) {
        if (power > 0 && unit->side == state.side)
            heal(*unit, power, effects);
        else if (power > 0)
            landBlow(isCritical ? Blow{power * 2, true} : Blow{power}, *unit, effects);
        if (effect.cleanses)
            cleanse(*unit, effects);
        addCondition(*unit, effect.condition, effects);
    }
    Unit* revivedUnit = effect.revives ? reviveLastUnit(state, effects) : nullptr;
    state.graveyard.push_back(played.id);
    const Area area = areaOf(played.id, column, row);
    const Value acting = Value::object({{"id", played.id},
                                        {"tid", played.tid},
                                        {"userid", state.fighter.id},
                                        {"action", Act::ACTIVE_SKILL},
                                        {"pos_x", area.column},
                                        {"pos_y", area.row},
                                        {"card_type", CardType::SKILL},
                                        {"stay_flag", true},
                                        {"skill_id", Value::array({played.id})}});
    const Value spent =
        Value::object({{"id", played.id}, {"userid", state.fighter.id}, {"action", Act::ADD_DEAD_CARD}});
    Value elements = Value::array({makeElement(acting, effects), makeElement(spent)});
    if (revivedUnit)
        showSkills(*revivedUnit, Effect::When::Entering, nullptr, elements);
    removeDeadUnits(elements);
    return elements;
}

// Brings the player's last dead unit back to the board and returns it, or returns null if there is no dead
// unit or no free square. If the graveyard contains several copies of its card, this removes the first of
// them, because the client does the same.
Fight::Unit* Fight::reviveLastUnit(FighterState& state, Value& effects) {
    const auto last = std::find_if(state.graveyard.rbegin(), state.graveyard.rend(), isUnitCard);
    const auto squares = freeSquares(state.side);
    if (last == state.graveyard.rend() || squares.empty())
        return nullptr;
    Unit& unit = addUnit(state, ++lastTid, *last, squares.front().first, squares.front().second);
    state.graveyard.erase(std::ranges::find(state.graveyard, unit.card));
    effects.append(unitEntry(unit, Act::JOIN));
    effects.append(unitEntry(unit, Act::REMOVE_DEAD_CARD));
    return &unit;
}

// Returns the area that the client outlines for the spell.
// - An area of 3 by 3 squares has the chosen square in its middle.
// - Any other area begins at the chosen square. But if it is as wide or as high as the board, it begins at
//   the edge.
Fight::Area Fight::areaOf(int spell, int column, int row) const {
    const auto skill = DataManager::getActiveSkillDataByID(spell);
    const std::string size = skill ? skill->area : "1,1";
    if (size == "3,3")
        return {column - 1, row - 1, 3, 3};
    const int width = Value(size).toInt(), height = Value(size.substr(size.find(',') + 1)).toInt();
    return {width >= COLUMNS ? 0 : column, height >= rows || size == "10,4" ? 0 : row, width, height};
}

std::vector<Fight::Unit*> Fight::unitsReachedBy(int spell, SideNumber side, int column, int row) {
    const auto skill = DataManager::getActiveSkillDataByID(spell);
    const bool heals = skill && skill->target == 2, isForGenerals = skill && skill->target_type == 2;
    const Area area = areaOf(spell, column, row);
    std::vector<Unit*> reached;
    for (Unit& unit : units)
        if (unit.column >= area.column && unit.column < area.column + area.columns && unit.row >= area.row &&
            unit.row < area.row + area.rows && (unit.side == side) == heals &&
            unit.isGeneral == isForGenerals)
            reached.push_back(&unit);
    return reached;
}

bool Fight::isWorthCasting(int spell, const FighterState& state, const Unit& target) const {
    const SpellEffect effect = spellEffect(spell);
    if (effect.revives)
        return std::ranges::any_of(state.graveyard, isUnitCard);
    if (effect.cleanses)
        return isSkillTarget(Effect::Whom::AfflictedFriend, target, target, target);
    return target.side != state.side || effect.condition.buff != Buff::None || target.hp < target.fullHp;
}

}  // namespace localserver
