/*
 * Gathers the events of a battle into the steps that clients play back. A told change waits in
 * `changes` until endStep() joins it to an acting unit and moves both into `steps`, so changes
 * must be told before their step ends. Between beginBlow() and endBlow() the stored striker keeps
 * endSkills() from closing the step early.
 */
#include "localserver/battle/Story.h"

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/CardData.h"

namespace localserver {

using Act = game::ActionStatus;
using game::CardType;

// The entry is a snapshot, so the unit must be changed before it is told. A unit at -3 hp is sent
// with hp 0 and stay_flag false.
Value unitEntry(const Unit& unit, int action, const std::vector<int>& skills) {
    return {{"id", unit.card},
            {"tid", unit.tid},
            {"userid", unit.owner},
            {"action", action},
            {"ak_demage", unit.attack()},
            {"hp", std::max(0, unit.hp)},
            {"pos_x", unit.column},
            {"pos_y", unit.row},
            {"card_type", unit.isGeneral ? CardType::HERO : CardType::SOLDIER},
            {"stay_flag", unit.hp > 0},
            {"skill_id", skills}};
}

Value makeStep(Value acting, Value changes) {
    return {{"ak_list", Value::array({std::move(acting)})}, {"df_list", std::move(changes)}};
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

void Story::tell(const Unit& unit, int action, const std::vector<int>& skills) {
    addChange(unitEntry(unit, action, skills));
}

void Story::tellCondition(const Unit& unit, int action, const Condition& condition) {
    Value change = unitEntry(unit, action);
    change.set("status_id", static_cast<int>(condition.buff));
    change.set("status_round", condition.rounds);
    addChange(change);
}

void Story::tellHit(const Unit& unit, bool isCritical, bool isBlocked) {
    Value change = unitEntry(unit, Act::HIT);
    change.set("cr_flag", isCritical);
    change.set("bk_flag", isBlocked);
    addChange(change);
}

void Story::addChange(const Value& change) {
    changes.append(change);
    // Only the last entry is compared: changes from skills 5, 5, 7 give {5, 7}, but 5, 7, 5 keeps
    // all three. Zero means that no skill is at work.
    if (currentSkill != 0 && (usedSkills.empty() || usedSkills.back() != currentSkill))
        usedSkills.push_back(currentSkill);
}

// The client must not remove the unit after the hit.
void Story::tellRebirth(const Unit& unit) {
    changes[changes.size() - 1].set("stay_flag", true);
    tell(unit, Act::REBIRTH, {Skill::REBIRTH});
}

void Story::tellPush(const Unit& target) {
    // endBlow() recognises a push by this action in the first change.
    changes[0].set("action", Act::REPULSE);
    changes[0].set("pos_x", target.column);
}

void Story::endStep(const Unit& unit, int action, const std::vector<int>& skills) {
    endStep(unitEntry(unit, action, skills));
}

void Story::endStep(Value acting) {
    // The exchange leaves an empty list, so the next step doesn't repeat these changes.
    steps.append(makeStep(std::move(acting), std::exchange(changes, Value::array())));
}

void Story::endSkills(const Unit& unit) {
    // Reset even during a blow, so that later changes aren't credited to the skill. usedSkills is
    // kept until endBlow() calls this method again.
    currentSkill = 0;
    if (striker)
        return;
    if (!changes.isEmpty())
        endStep(unit, changes[0]["action"].toInt() == Act::HIT ? Act::ATTACK : Act::AUTO_SKILL, usedSkills);
    usedSkills.clear();
}

void Story::beginBlow(const Unit& unit) {
    striker = unit;
}

// The other changes of a pushed target become a step of their own, which begins when the target has landed.
void Story::endBlow(const Unit& unit, const Unit& target) {
    const bool isPushed = changes[0]["action"].toInt() == Act::REPULSE;
    Value changesOfBlow = Value::array(), laterChanges = Value::array();
    int hitCount = 0;
    // After a push, the target's first change stays with the blow and its others wait. REPULSE and
    // HIT on the target and HIT on a neighbour become a blow with REPULSE and the neighbour's HIT,
    // then a step with the target's HIT.
    for (const Value& change : changes) {
        const bool isOnTarget = change["tid"].toInt() == target.tid;
        (isPushed && isOnTarget && !changesOfBlow.isEmpty() ? laterChanges : changesOfBlow).append(change);
        hitCount += isOnTarget && change["action"].toInt() == Act::HIT;
    }
    changes = changesOfBlow;
    // Emptying `striker` lets endSkills() below close the step of the later changes. Otherwise it
    // would return early.
    endStep(*std::exchange(striker, {}), hitCount > 1 && !isPushed ? Act::MULTI_ATTACK : Act::ATTACK,
            thrownSkills(unit.card));
    changes = laterChanges;
    endSkills(unit);
}

void Story::endSpell(int card, int tid, int caster, Square square) {
    // This step takes all waiting changes, so the graveyard step after it has none.
    endStep({{"id", card},
             {"tid", tid},
             {"userid", caster},
             {"action", Act::ACTIVE_SKILL},
             {"pos_x", square.column},
             {"pos_y", square.row},
             {"card_type", CardType::SKILL},
             {"stay_flag", true},
             {"skill_id", Value::array({card})}});
    endStep({{"id", card}, {"userid", caster}, {"action", Act::ADD_DEAD_CARD}});
}

Value Story::entranceOf(const std::vector<Unit>& units) {
    Value entries = Value::array();
    for (const Unit& unit : units)
        entries.append(unitEntry(unit, Act::JOIN, {}));
    return Value::array({Value::object({{"ak_list", entries}, {"df_list", Value::array()}})});
}

void Story::endStepsWithoutActor() {
    // The list is taken out first, because endStep() would otherwise put all changes into the
    // first step.
    for (const Value& change : std::exchange(changes, Value::array()))
        endStep(change);
}

}  // namespace localserver
