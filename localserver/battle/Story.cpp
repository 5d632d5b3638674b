#include "localserver/battle/Story.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/CardData.h"

namespace localserver {

using Act = game::ActionStatus;
using game::CardType;

Value unitEntry(const Unit& unit, int action, const std::vector<int>& skills) {
    return Value::object({{"id", unit.card},
                          {"tid", unit.tid},
                          {"userid", unit.owner},
                          {"action", action},
                          {"ak_demage", unit.attack()},
                          {"hp", std::max(0, unit.hp)},
                          {"pos_x", unit.column},
                          {"pos_y", unit.row},
                          {"card_type", unit.isGeneral ? CardType::HERO : CardType::SOLDIER},
                          {"stay_flag", unit.hp > 0},
                          {"skill_id", skills}});
}

Value makeStep(Value acting, Value effects) {
    return Value::object({{"ak_list", Value::array({std::move(acting)})}, {"df_list", std::move(effects)}});
}

namespace {

/// The client throws a picture of each listed skill at the target. Returns only the skills that have such a
/// picture, not shields or blessings.
std::vector<int> thrownSkills(int card) {
    std::vector<int> thrown;
    for (const auto& skill : game::DataManager::getCardByID(card)->skills)
        if (skill->ball)
            thrown.push_back(Value(skill->id).toInt());
    return thrown;
}

}  // namespace

Value Story::tell(const Unit& unit, int action, const std::vector<int>& skills) {
    effects.append(unitEntry(unit, action, skills));
    return effects[effects.size() - 1];
}

Value Story::tell(const Unit& unit, int action, const Condition& condition) {
    Value effect = tell(unit, action);
    effect.set("status_id", static_cast<int>(condition.buff));
    effect.set("status_round", condition.rounds);
    return effect;
}

void Story::endStep(const Unit& unit, int action, const std::vector<int>& skills) {
    endStep(unitEntry(unit, action, skills));
}

void Story::endStep(Value acting) {
    steps.append(makeStep(std::move(acting), std::exchange(effects, Value::array())));
}

void Story::endSkills(const Unit& unit, const std::vector<int>& skills) {
    if (hasEffects())
        endStep(unit, effects[0]["action"].toInt() == Act::HIT ? Act::ATTACK : Act::AUTO_SKILL, skills);
}

// The client shows the hit of a pushed target only when the target has landed. So its other effects need a
// step of their own.
void Story::endBlow(const Unit& striker, const Unit& unit, const Unit& target,
                    const std::vector<int>& usedSkills) {
    const bool isPushed = effects[0]["action"].toInt() == Act::REPULSE;
    Value effectsOfBlow = Value::array(), laterEffects = Value::array();
    int hitCount = 0;
    for (const Value& effect : effects) {
        const bool isOnTarget = effect["tid"].toInt() == target.tid;
        (isPushed && isOnTarget && effectsOfBlow.size() > 0 ? laterEffects : effectsOfBlow).append(effect);
        hitCount += isOnTarget && effect["action"].toInt() == Act::HIT;
    }
    effects = effectsOfBlow;
    endStep(striker, hitCount > 1 && !isPushed ? Act::MULTI_ATTACK : Act::ATTACK, thrownSkills(unit.card));
    effects = laterEffects;
    endSkills(unit, usedSkills);
}

Value Story::entranceOf(const std::vector<Unit>& units) {
    Value entries = Value::array();
    for (const Unit& unit : units)
        entries.append(unitEntry(unit, Act::JOIN, {}));
    return Value::array({Value::object({{"ak_list", entries}, {"df_list", Value::array()}})});
}

void Story::endStepsWithoutActor() {
    for (const Value& effect : std::exchange(effects, Value::array()))
        endStep(effect);
}

}  // namespace localserver
