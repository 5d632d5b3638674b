// Shows how units enter the board, move, attack and are hit.
#include <algorithm>

#include "game/controls/fighters/OptionalTextures.h"
#include "game/manager/DataManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/board/Steps.h"
#include "game/modules/battle/hud/BattleBloodControls.h"
#include "game/records/battle/ActionStatus.h"
#include "game/records/battle/CardType.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/SubCareerData.h"
#include "game/utils/Logger.h"

namespace game::battle {

using Act = ActionStatus;

namespace {

/// The hit effect of this skill contains text, so it is never mirrored.
constexpr std::string_view UNMIRRORED_EFFECT = "11215";
/// The smallest loss of a general's life that can shake the screen.
constexpr int MIN_SHAKE_DAMAGE = 10;

// A skill counts as having a projectile when its resource has track frames. attackAction() asks
// this before it aims the attacker.
bool hasProjectile(int skill) {
    return !framesOf(DataManager::getSkillByID(skill)->res, BattleEffect::TRACK).empty();
}

// delayAttackAction() asks this twice, once to leave a step out of its loop and once to pick it up
// in finalSteps. Both places must use the same test, or a step would be played twice or not at
// all.
bool changesGraveyard(const Ref<BattleActionData>& action) {
    return action->action == Act::ADD_DEAD_CARD || action->action == Act::REMOVE_DEAD_CARD;
}

// For other codes, trackAction() hides the projectile but still uses its flight as a delay.
bool needsProjectile(int code) {
    return code == Act::HIT || code == Act::REPULSE || code == Act::MULTI_ATTACK || code == Act::HIT_REFLEX;
}

}  // namespace

// Effects and sounds ----------------------------------------------------------------------------------------

void BattleActionPlayer::effectAction(const BattleActionData& data, const std::string& type, bool isInvert) {
    const Point pos = parts.formation->getPos(data);
    // The card's own release effect comes first. If it is shown, the effects and sounds of the
    // skills are skipped. Only this effect is turned round for an inverted unit; showSkills() gets
    // the direction unchanged.
    if (type == "attackRelease" &&
        parts.effect->showReleaseEffect(DataManager::getCardByID(data.id)->res, pos,
                                        isInvert ? -data.direction : data.direction))
        return;
    showSkills(data.skill_id, type, pos, data.direction);
}

void BattleActionPlayer::showSkills(const Skills& skills, const std::string& type, Point pos, int direction) {
    for (const int id : skills) {
        const Ref<SkillData> skill = DataManager::getSkillByID(id);
        // A hit effect faces against the step's direction, so direction 1 is passed as -1. The
        // unmirrored effect gets 1 whatever the direction is.
        if (type == BattleEffect::HIT)
            parts.effect->showHitEffect(skill->res, pos, skill->res == UNMIRRORED_EFFECT ? 1 : -direction);
        else if (type == BattleEffect::RELEASE)
            parts.effect->showReleaseEffect(skill->res, pos, direction);
        // The sound is played even if the type matches neither branch above and no effect is
        // shown.
        if (!skill->sound.empty())
            SoundManager::playEffect(skill->sound + type, true);
    }
}

void BattleActionPlayer::playEffectSound(const BattleActionData& data, const std::string& type) {
    const bool isRelease = type == BattleEffect::RELEASE;
    // Generals, and hits without an attacker, have the sound of the card with the id 1.
    const int id = isRelease ? data.id : data.ak_id;
    const Ref<CardData> card = DataManager::getCardByID(DataManager::cardMap.contains(id) ? id : 1);
    const auto troop = DataManager::subCareerMap.find(Value(card->sub_career).toInt());
    if (troop == DataManager::subCareerMap.end() || troop->second->sound.empty())
        return;
    // This is reached only if the troop has a sound, and a hit leaves the map as it is.
    if (isRelease)
        SoundManager::resetEffectMap();
    SoundManager::playEffect(troop->second->sound + type, true);
}

// Entrances and movements -----------------------------------------------------------------------------------

void BattleActionPlayer::joinAction(const Action& data) {
    // The empty entry is enough to make playTargetStep() queue the steps for this unit, which is
    // not on the board until the card has been shown.
    delayedSteps[data->tid];
    showSendCardEffect(*data, 0.05, awaited([this, data] {
        // The light holds the action open but delays nothing else. Its length is the number of
        // frames divided by the frame rate, so 15 frames at 10 per second are expected to take 1.5
        // seconds.
        if (Animation* light = parts.effect->showJoinEffect(parts.formation->getPos(*data)))
            callOnEvent(*light, "complete", double(light->mc()->frames().size()) / light->mc()->fps(),
                        awaited());
        // The unit must be on the board before its queued steps are played, because they look it
        // up by its `tid`.
        parts.formation->joinAction(data)->arrive();
        playDelayedSteps(data->tid);
        playTargetStepsSoon(data);
        dispatchOnScreen("JoinAction");
    }));
}

void BattleActionPlayer::waitForArrival(BattleRoleAnimation* unit) {
    // Without a unit no wait is added, so the action ends as soon as begin() returns.
    if (unit)
        callOnArrival(*unit, awaited([this] { dispatchOnScreen("WalkComplete"); }));
}

// Attacks -------------------------------------------------------------------------------------------------

void BattleActionPlayer::attackAction(const Action& data) {
    const bool isPlay = data->action != Act::ATTACK_REFLEX;
    BattleRoleAnimation* unit = parts.formation->attackAction(data, isPlay);
    // The attacker turns to the first target only if none of its skills sends a projectile. A
    // reflex has no aim either.
    if (unit && isPlay && !data->df_list->empty() && std::ranges::none_of(data->skill_id, hasProjectile))
        unit->aimAt(parts.formation->getPos(*data->df_list->front()));
    // hitAction() takes this id at the first hit, so it must be set before any target step is
    // played.
    attackerId = data->tid;
    playEffectSound(*data, BattleEffect::RELEASE);
    effectAction(*data, isPlay ? "attackRelease" : BattleEffect::RELEASE, unit && unit->isInvert);
    wait(0.5, [this, data] {
        if (data->action == Act::MULTI_ATTACK)
            delayMultiAttackAction(data);
        else
            delayAttackAction(*data->df_list, data->skill_id, parts.formation->getPos(*data), true);
    });
}

void BattleActionPlayer::delayAttackAction(const BattleActions& targets, const Skills& skills, Point from,
                                           bool isCopySkillID) {
    // Steps that change the graveyard are played last, in the server's order.
    finalSteps = [this, targets] {
        // endWait() runs this once nothing is awaited any more, which is after all projectiles
        // have landed. The list is captured by value because the caller's list may be gone by
        // then.
        for (const Action& target : targets)
            if (changesGraveyard(target))
                playTargetStep(target);
        // This wait is added even if no step changes the graveyard, so the action stays open a
        // little longer in either case.
        wait(0.3);
    };
    for (const Action& target : targets) {
        const int tid = target->tid;
        // Only the first step for a unit launches a projectile. With targets 5, 5 and 7, the first
        // step sends one to unit 5 and creates its entry, both steps for 5 are queued, and 7 gets
        // its own projectile. If nothing flies, no entry is made and the steps are played at once.
        if (!delayedSteps.contains(tid) &&
            trackAction(target, skills, from, isCopySkillID, [this, tid] { playDelayedSteps(tid); }))
            delayedSteps[tid];
        if (!changesGraveyard(target))
            playTargetStep(target);
    }
}

// Returns true if a projectile is on its way; `onLanded` is then called when it arrives or its
// time is up. After false, `onLanded` is never called and the caller must play the step itself.
bool BattleActionPlayer::trackAction(const Action& data, const Skills& skills, Point start,
                                     bool isCopySkillID, Continuation onLanded) {
    Point flightEnd = parts.formation->getPos(*data);
    // The step of a repulsed unit already holds the cell where it will land. The projectile must
    // fly to the cell where the unit still stands.
    if (data->action == Act::REPULSE) {
        const BattleRoleAnimation* unit = parts.formation->getAnimation(data->tid);
        if (!unit)
            return false;
        flightEnd = parts.formation->getPos(*unit->data());
    }
    // This comes before the search for a track, so it happens whether or not a projectile flies.
    if (isCopySkillID)
        addSkills(*data, skills);
    // The first skill with a track decides, and the others send nothing. Because the loop returns
    // there, `onLanded` is moved only once.
    for (const int id : skills) {
        Animation* track = parts.effect->showTrackEffect(DataManager::getSkillByID(id)->res, start, flightEnd,
                                                         data->direction);
        if (!track)
            continue;
        if (!needsProjectile(data->action)) {
            Logger::log("不需要的轨迹特效action:" + std::to_string(data->action));
            track->setVisible(false);
        }
        // The projectile may already be gone when the time limit ends the wait, hence the weak
        // reference. The queued steps must be played all the same.
        callOnArrival(*track, awaited([track = Weak(track), onLanded = std::move(onLanded)] {
            if (track)
                track.lock()->dispose();
            onLanded();
        }));
        return true;
    }
    return false;
}

// Hits ----------------------------------------------------------------------------------------------------

void BattleActionPlayer::hitAction(const Action& data, bool shake) {
    Logger::log("tid: " + std::to_string(data->tid) + "受击");
    BattleRoleAnimation* unit = parts.formation->hitAction(data, shake);
    if (!unit)
        return;
    // The exchange clears the id, so only the first hit of an attack pauses the attacker, even if
    // there are several targets.
    if (BattleRoleAnimation* attacker = parts.formation->findAnimation(std::exchange(attackerId, 0)))
        attacker->pauseForHit(data->cr_flag);
    const Point pos = parts.formation->getPos(*data);
    playEffectSound(*data, BattleEffect::HIT);
    showHitEffects(*data);
    // This must come before applyStep(), which replaces the old attack value with the new one.
    if (data->ak_demage > unit->data()->ak_demage)
        unit->setAttackColor(BattleRoleAnimation::ATTACK_RAISED);
    const int change = applyStep(*unit, data);
    parts.effect->showNormalHitEffect(pos, data->direction);
    // A hit from HIT_REFLEX comes with `shake` false and shows no number, but its life change
    // still counts below.
    if (shake)
        parts.effect->showNumberEffect(change, pos, data->direction, "", data->cr_flag);
    showLifeChange(data, change);
    dispatchOnScreen("HitComplete");
}

void BattleActionPlayer::repulseAction(const Action& data) {
    BattleRoleAnimation* unit = parts.formation->repulseAction(data);
    if (!unit)
        return;
    // Keep the attack and the life from before the flight. hitAction() changes them when the unit lands, and
    // shows the difference.
    unit->setData(copyWithCellOf(*unit->oriData, *data));
    // Further steps for this unit are queued until it lands. The landing calls hitAction()
    // directly, since playTargetStep() would put the hit into the same queue.
    delayedSteps[data->tid];
    callOnArrival(*unit, awaited([this, data] {
        hitAction(data, true);
        playDelayedSteps(data->tid);
    }));
}

void BattleActionPlayer::hpChangeAction(const Action& data) {
    BattleRoleAnimation* unit = parts.formation->getAnimation(data->tid);
    if (!unit)
        return;
    showHitEffects(*data);
    const int change = applyStep(*unit, data);
    // A change of zero shows no number, but death and the life bar are still handled.
    if (change != 0)
        parts.effect->showNumberEffect(change, parts.formation->getPos(*data), data->direction);
    showLifeChange(data, change);
}

void BattleActionPlayer::showHitEffects(const BattleActionData& data) {
    // The two flags are independent, so one step can show both effects.
    if (data.bk_flag)
        parts.effect->gedangEffect(parts.formation->getPos(data));
    if (data.cr_flag)
        parts.effect->baojiEffect(parts.formation->getPos(data));
    effectAction(data, BattleEffect::HIT);
}

// Stores the step as the unit's current data. Returns by how much the unit's life has changed.
int BattleActionPlayer::applyStep(BattleRoleAnimation& unit, const Action& data) {
    // Going from 30 to 18 gives -12. The old life must be read before setData() replaces it. The
    // difference is taken in 64 bits and clamped, since two ints can lie further apart than an int
    // can hold.
    const int change = clampToInt(std::int64_t{data->hp} - unit.data()->hp);
    unit.setData(data);
    return change;
}

void BattleActionPlayer::showLifeChange(const Action& data, int change) {
    if (shouldShakeScreen(*data, change))
        parts.effect->showShake(data->direction);
    checkDead(data);
    updateLifeBar(*data);
}

bool BattleActionPlayer::shouldShakeScreen(const BattleActionData& data, int change) const {
    // A loss is negative, so -10 shakes the screen, while -9 or a gain of 20 does not.
    return DataManager::settingData->isShake && change <= -MIN_SHAKE_DAMAGE &&
           data.card_type == CardType::HERO && !parts.model->keyContains("BTBOSS");
}

void BattleActionPlayer::updateLifeBar(const BattleActionData& data) {
    if (parts.lifeBars)
        parts.lifeBars->updateUserHP(data.tid, data.hp);
}

void BattleActionPlayer::checkDead(const Action& data) {
    // The flag alone decides, not the life: a unit with a life of 0 stays if its step has the flag
    // set.
    if (!data->stay_flag)
        parts.formation->deadAction(data);
}

}  // namespace game::battle
