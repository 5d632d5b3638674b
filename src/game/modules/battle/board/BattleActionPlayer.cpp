// Chooses what to show for each kind of action, and waits for the end of animations.
#include "game/modules/battle/board/BattleActionPlayer.h"

#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/records/battle/ActionStatus.h"
#include "game/utils/Logger.h"

namespace game::battle {

using Act = ActionStatus;

namespace {

/// A wait for an event ends this many seconds after its expected time, even if the event has not come.
constexpr double MAX_DELAY_SECONDS = 0.1;

/// The codes of all actions that play() accepts, and their texts for the log.
const std::map<int, std::string_view> ACTION_TEXTS{
    {Act::JOIN, "加入战场!!"},
    {Act::WALK, "移动至"},
    {Act::ATTACK, "攻击"},
    {Act::HIT, "被攻击"},
    {Act::BUFF, "获得状态buff"},
    {Act::HP_CHANGE, "血量改变"},
    {Act::AUTO_SKILL, "自动技能"},
    {Act::ACTIVE_SKILL, "主动技能"},
    {Act::REBIRTH, "重生"},
    {Act::HALO, "获得光环"},
    {Act::MULTI_ATTACK, "多次攻击"},
    {Act::FLY, "飞行至"},
    {Act::BUFF_ROUND, "更新buff回合"},
    {Act::REMOVE_BUFF, "删除buff"},
    {Act::REMOVE_HALO, "光环消失"},
    {Act::REMOVE_ARMY, "被删除"},
    {Act::ATTRIBUTE_CHANGE, "属性改变"},
    {Act::ATTACK_REFLEX, "法术反射者的反射动作"},
    {Act::ADD_CARD, "卡牌更新"},
    {Act::GUARDIAN_ANGEL, "使用守护天使"},
    {Act::ADD_DEAD_CARD, "添加到墓地"},
    {Act::TREAT, "被治疗"},
    {Act::REMOVE_DEAD_CARD, "从墓地删除"},
    {Act::TO_BONE, ""},
    {Act::TO_SOLDIER, ""},
};

// Kinds with an empty text, such as TO_BONE, are known to play() but leave no line in the log.
void logStep(const BattleActionData& step, std::string_view logText) {
    std::string line = "tid:" + std::to_string(step.tid) + std::string(logText);
    if (step.action == Act::WALK || step.action == Act::FLY)
        line += "row:" + std::to_string(step.pos_y) + "  col:" + std::to_string(step.pos_x);
    if (step.action == Act::BUFF)
        line += step.status_name;
    if (!logText.empty())
        Logger::log(line);
}

}  // namespace

void BattleActionPlayer::play(const Action& action, Callback<> done) {
    // `onDone` may run inside this call and drop the last other reference to this object.
    const Ref<BattleActionPlayer> keepAlive(this);
    onDone = std::move(done);
    // If the last action was given up, its waits don't count any more.
    ++actionNumber;
    // Queues and final steps left by an abandoned action must not leak into this one.
    waitCount = 0;
    finalSteps = {};
    delayedSteps.clear();
    // begin() counts as a wait itself. The count is 1 while it runs, so an action that starts
    // several waits can't end halfway, and one that starts none ends when begin() returns.
    awaited([&] { begin(action); })();
}

BattleActionPlayer::Continuation BattleActionPlayer::awaited(Continuation then) {
    // The wait counts from now on, not from the call of the returned function. Creating that
    // function without calling it would keep the action open.
    ++waitCount;
    // The number tells a late call which action it belongs to. After a newer play(), `then` still
    // runs, but the newer action's count is left alone.
    return [this, number = actionNumber, then = std::move(then)] {
        try {
            if (then)
                then();
        } catch (const std::exception& error) {
            // An error in one step is only logged, so the wait still ends and the battle goes on.
            Logger::log(std::string("战斗出错了!!!!!!!!!!!!!!!!!!!!!!!!!!!\n") + error.what());
        }
        // This comes after `then`, so that waits started in there are counted before this one is
        // given back. With one wait open, a `then` that starts another takes the count from 1 to 2
        // and back to 1.
        if (number == actionNumber)
            endWait();
    };
}

void BattleActionPlayer::endWait() {
    // After disposal neither the final steps nor `onDone` are called.
    if (--waitCount > 0 || isDisposed())
        return;
    // The final steps are taken out first, so they run once. They are awaited too, and when their
    // own waits are over, control comes back here and reaches `onDone`. That is also emptied
    // before its call, so it may start the next action with play().
    if (finalSteps)
        awaited(std::exchange(finalSteps, {}))();
    else
        std::exchange(onDone, {})();
}

void BattleActionPlayer::begin(const Action& action) {
    const auto found = ACTION_TEXTS.find(action->action);
    if (found == ACTION_TEXTS.end()) {
        Logger::log("无法识别动作!! action:" + std::to_string(action->action));
        return;
    }
    logStep(*action, found->second);
    // Otherwise a hit outside an attack could pause the attacker of an earlier action.
    attackerId = 0;
    switch (action->action) {
        case Act::JOIN:
            return joinAction(action);
        case Act::WALK:
            return waitForArrival(parts.formation->walkAction(action));
        case Act::FLY:
            return waitForArrival(parts.formation->flyAction(action));
        case Act::ATTACK:
        case Act::ATTACK_REFLEX:
        case Act::MULTI_ATTACK:
            return attackAction(action);
        case Act::AUTO_SKILL:
            return autoSkillAction(action);
        case Act::ACTIVE_SKILL:
            return activeSkillAction(action);
        case Act::HP_CHANGE:
            // This wait comes on top of the one for the action's own targets. Both run at the same
            // time.
            playTargetStep(action);
            return wait(0.3);
        default:
            // These kinds end at once unless the step itself starts a wait.
            playInstant(action);
    }
}

void BattleActionPlayer::playTargetStep(const Action& action) {
    // The battle may have been closed while an earlier target was shown.
    if (isDisposed())
        return;
    // Steps are queued in the order of their arrival, whatever their kind, while their unit has an
    // entry. playDelayedSteps() releases them.
    if (const auto found = delayedSteps.find(action->tid); found != delayedSteps.end())
        return found->second.push_back(action);
    switch (action->action) {
        case Act::JOIN:
            return joinAction(action);
        case Act::HP_CHANGE:
            hpChangeAction(action);
            return playTargetStepsSoon(action);
        case Act::REPULSE:
            return repulseAction(action);
        case Act::HIT_REFLEX:
            return hitAction(action, false);
        case Act::EFFECT:
            return effectAction(*action, "hit");
        // This removes the unit regardless of `stay_flag`, unlike REMOVE_ARMY, which goes through
        // checkDead().
        case Act::DISAPPEAR:
            parts.formation->deadAction(action);
            return;
        case Act::UPDATE_CARD:
            updateCardAction(*action);
            return;
        default:
            // BUFF_ROUND is accepted as an action of its own but not as a target step. The first
            // condition keeps playInstant() from showing it, so it is only logged.
            if (action->action == Act::BUFF_ROUND || !playInstant(action))
                Logger::log("无法识别的df action:" + std::to_string(action->action));
    }
}

// Plays a step if its kind is listed here. Returns false, and shows nothing, for all other kinds.
bool BattleActionPlayer::playInstant(const Action& action) {
    switch (action->action) {
        case Act::HIT:
            hitAction(action, true);
            break;
        case Act::TREAT:
            treatAction(action);
            break;
        case Act::BUFF:
            parts.formation->buffAction(action);
            break;
        case Act::REMOVE_ARMY:
            checkDead(action);
            break;
        // The unit is put on the board directly, without the card, the light and the waits of
        // joinAction().
        case Act::TO_BONE:
        case Act::TO_SOLDIER:
            parts.formation->joinAction(action);
            break;
        case Act::ADD_CARD:
            addCardAction(*action);
            break;
        case Act::ADD_DEAD_CARD:
        case Act::REMOVE_DEAD_CARD:
            deadCardAction(*action);
            break;
        case Act::HALO:
        case Act::REMOVE_BUFF:
        case Act::REMOVE_HALO:
        case Act::BUFF_ROUND:
        case Act::ATTRIBUTE_CHANGE:
        case Act::REBIRTH:
        case Act::GUARDIAN_ANGEL:
            // If the unit is gone, the step is dropped without a message. The result is still
            // true, because the kind is known.
            if (BattleRoleAnimation* unit = parts.formation->getAnimation(action->tid))
                changeState(*unit, action);
            break;
        default:
            return false;
    }
    return true;
}

void BattleActionPlayer::playTargetSteps(const BattleActions& targets) {
    for (const Action& target : targets)
        playTargetStep(target);
}

void BattleActionPlayer::playTargetStepsSoon(const Action& action) {
    // The captured reference keeps the target list alive until the wait is over. An empty list
    // adds no wait.
    if (!action->df_list->empty())
        wait(0.3, [this, action] { playTargetSteps(*action->df_list); });
}

// If one of the steps throws the unit back, those after it are delayed again.
void BattleActionPlayer::playDelayedSteps(int tid) {
    // The entry must be removed before the steps are played, or playTargetStep() would find it and
    // queue them again. Without an entry nothing happens.
    if (const auto steps = delayedSteps.extract(tid))
        playTargetSteps(steps.mapped());
}

// Waiting ---------------------------------------------------------------------------------------------------

void BattleActionPlayer::wait(double seconds, Continuation then) {
    // At a play rate of 2, a wait of 0.3 seconds takes 0.15.
    after(seconds / BattleModel::playRate, this, awaited(std::move(then)));
}

// The event may never come, because the unit can be sent elsewhere or be removed on its way.
void BattleActionPlayer::callOnEvent(Object& source, std::string_view event, double expectedSeconds,
                                     Continuation then) {
    // The event and the timer hold copies of this function that share one continuation. Whichever
    // comes first empties it, so the other does nothing and the wait is not ended twice.
    const auto callOnce = [rest = std::make_shared<Continuation>(std::move(then))] {
        if (*rest)
            std::exchange(*rest, {})();
    };
    source.once(event, this, callOnce);
    // The expected time is used as given, without the play rate that wait() applies.
    after(expectedSeconds + MAX_DELAY_SECONDS, this, callOnce);
}

void BattleActionPlayer::callOnArrival(Animation& mover, Continuation then) {
    callOnEvent(mover, Animation::MOVE_COMPLETE, mover.secondsToArrive(), std::move(then));
}

void BattleActionPlayer::dispatchOnScreen(std::string_view event) {
    // The screen need not outlive this object's disposal, so it must not be touched afterwards.
    if (!isDisposed())
        parts.screen->dispatch(event);
}

void BattleActionPlayer::onDispose() {
    // Cards may still be in flight when the battle closes. Those already gone are skipped.
    for (const Weak<DisplayObject>& card : flyingCards)
        if (card)
            card.lock()->dispose();
    Object::onDispose();
}

}  // namespace game::battle
