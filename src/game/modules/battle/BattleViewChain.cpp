// Plays the actions one after the other. When an action is over, finishAction() receives its ticket, and the
// next action begins.
#include "engine/core/Log.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/records/battle/ActionStatus.h"

namespace game::battle {

namespace {

/// After this time, the battle no longer waits for the end of an action. No correct action takes this long.
constexpr double MAX_ACTION_SECONDS = 15;

// Colours the life number of a unit that has already lost life when it appears, as in an interrupted battle.
void markWounded(BattleRoleAnimation& unit) {
    if (unit.tipData.card && unit.data()->hp < unit.tipData.card->hp)
        unit.setHPColor(BattleRoleAnimation::HP_LOWERED);
}

}  // namespace

// Puts the first units on the board, and the first cards into the hand. In a new battle, `readyBattle` has a
// single element with all generals and soldiers, who enter with an effect. In an interrupted battle, it has
// one element for each unit, and only the last entry of each element is used.
void BattleView::initData() {
    const bool isEntrance = model()->readyBattle.size() == 1;
    for (const Value& element : model()->readyBattle) {
        const BattleActions entries = model()->actionsOf(element);
        for (const auto& entry : entries) {
            if (isEntrance)
                effect->showJoinEffect(formation->getPos(*entry));
            else if (entry != entries.back())
                continue;
            if (entry->action != ActionStatus::JOIN) {
                isEntrance ? actionPlayer->playTargetStep(entry) : model()->addAction(entry);
                continue;
            }
            BattleRoleAnimation* unit = formation->joinAction(entry);
            markWounded(*unit);
            if (isEntrance)
                unit->arrive();
            else if (!entry->df_list->empty())
                after(0.3, this, [this, targets = entry->df_list] {
                    for (const auto& target : *targets)
                        actionPlayer->playTargetStep(target);
                });
        }
    }
    if (model()->readyStatus)
        cardList->updateStatus(*model()->readyStatus);
}

void BattleView::onDoAction() {
    if (isLoadedAsset)
        nextAction();
}

// Uses a loop instead of a recursion, because hundreds of actions can follow each other immediately.
void BattleView::nextAction() {
    if (std::exchange(isTakingActions, true))
        return;
    const Ref<BattleView> keepAlive(this);
    while (!isAction && !isStopping && !isResultKnown && !isDisposed()) {
        const Ref<BattleActionData> action = model()->nextAction();
        if (!action) {
            log("所有行动结束.");
            break;
        }
        beginAction(action);
    }
    isTakingActions = false;
}

void BattleView::beginAction(const Ref<BattleActionData>& action) {
    isAction = true;
    const Ticket actionTicket = ++currentTicket;
    watchdog = after(MAX_ACTION_SECONDS, this, [this, actionTicket, code = action->action] {
        log("The battle gives up waiting for action " + std::to_string(code));
        finishAction(actionTicket);
    });
    try {
        analysisAkListAction(action, actionTicket);
    } catch (const std::exception& error) {
        log(std::string("战斗出错了!!!!!!!!!!!!!!!!!!!!!!!!!!!\n") + error.what());
        finishAction(actionTicket);
    }
}

void BattleView::finishAction(Ticket actionTicket) {
    if (actionTicket != currentTicket || !isAction)
        return;
    watchdog->cancel();
    isAction = false;
    updateTransparency();
    nextAction();
}

void BattleView::analysisAkListAction(const Ref<BattleActionData>& action, Ticket actionTicket) {
    switch (action->action) {
        case ActionStatus::SWAP:
            log("攻守交换");
            return swapAction(*action->status, actionTicket);
        case ActionStatus::END_SEND_CARD:
            log("停止放牌");
            endSendCardAction();
            break;
        case ActionStatus::CARD_LIST_INFO:
            log("更新卡牌列表信息");
            if (action->status->id == model()->ownerID)
                updateHand(*action->status, model()->isOwnRound);
            break;
        case ActionStatus::RESET_COUNT:
            log("清除倒计时");
            resetCountAction();
            break;
        case ActionStatus::RESULT:
            log("战斗结束");
            endBattleAfter(1.5, action->result);
            break;
        default:
            return actionPlayer->play(action, {this, [this, actionTicket] { finishAction(actionTicket); }});
    }
    finishAction(actionTicket);
}

// A surrender can arrive even while the pictures load. In this case, the function waits for "BattleStart".
void BattleView::endBattleAfter(double seconds, const Ref<BattleResultData>& result) {
    if (!isLoadedAsset)
        return once("BattleStart", this, [=, this] { endBattleAfter(seconds, result); });
    if (std::exchange(isResultKnown, true))
        return;
    model()->isCountDown = false;
    removeShuffleQuestion();
    endSendCardAction();
    resetCountAction();
    after(atBattleSpeed(seconds), this, [this, result] { endBattle(result); });
}

}  // namespace game::battle
