// The chain of actions: each begins when the one before has handed in its ticket.
#include "engine/core/Log.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/records/battle/ActionStatus.h"

namespace game::battle {

namespace {

/// Seconds. No action takes nearly as long; one that never ends must not take the battle with it.
constexpr double LONGEST_ACTION = 15;

// A figure takes the life that it first shows for whole, which on a board that is taken up again it may not be.
void markWounded(BattleRoleAnimation& unit) {
    if (unit.tipData.card && unit.data()->hp < unit.tipData.card->hp)
        unit.setHPColor(BattleRoleAnimation::HP_LOWERED);
}

}  // namespace

// One element is the generals' entrance. Several are a board that is taken up again, and appear without ado.
void BattleView::initData() {
    const bool isEntrance = battle().readyBattle.size() == 1;
    for (const Value& element : battle().readyBattle) {
        const BattleActions entries = battle().actionsOf(element);
        for (const auto& entry : entries) {
            if (isEntrance)
                effect->showJoinEffect(formation->getPos(*entry));
            else if (entry != entries.back())
                continue;
            if (entry->action != ActionStatus::JOIN) {
                isEntrance ? player->playTarget(entry) : battle().enqueue(entry);
                continue;
            }
            BattleRoleAnimation* unit = formation->joinAction(entry);
            markWounded(*unit);
            if (isEntrance)
                unit->arrive();
            else if (!entry->df_list->empty())
                after(0.3, this, [this, targets = entry->df_list] {
                    for (const auto& target : *targets)
                        player->playTarget(target);
                });
        }
    }
    if (battle().readyStatus)
        cardList->updateStatus(*battle().readyStatus);
}

void BattleView::onDoAction() {
    if (isLoadedAsset)
        nextAction();
}

// A loop and no recursion: hundreds of actions in a row may end at once.
void BattleView::nextAction() {
    if (std::exchange(isPulling, true))
        return;
    const Ref<BattleView> held(this);
    while (!isAction && !isStopping && !isDecided && !isDisposed()) {
        const Ref<BattleActionData> action = battle().nextAction();
        if (!action) {
            log("所有行动结束.");
            break;
        }
        begin(action);
    }
    isPulling = false;
}

void BattleView::begin(const Ref<BattleActionData>& action) {
    isAction = true;
    const Ticket own = ++ticket;
    watchdog = after(LONGEST_ACTION, this, [this, own, code = action->action] {
        log("The battle gives up waiting for action " + std::to_string(code));
        finish(own);
    });
    try {
        analysisAkListAction(action, own);
    } catch (const std::exception& error) {
        log(std::string("战斗出错了!!!!!!!!!!!!!!!!!!!!!!!!!!!\n") + error.what());
        finish(own);
    }
}

void BattleView::finish(Ticket done) {
    if (done != ticket || !isAction)
        return;
    watchdog->cancel();
    isAction = false;
    revealBoard();
    nextAction();
}

void BattleView::analysisAkListAction(const Ref<BattleActionData>& action, Ticket own) {
    switch (action->action) {
        case ActionStatus::SWAP:
            log("攻守交换");
            return swapAction(*action->status, own);
        case ActionStatus::END_SEND_CARD:
            log("停止放牌");
            endSendCardAction();
            break;
        case ActionStatus::CARD_LIST_INFO:
            log("更新卡牌列表信息");
            if (action->status->id == battle().ownerID)
                updateHand(*action->status, battle().isOwnRound);
            break;
        case ActionStatus::RESET_COUNT:
            log("清除倒计时");
            resetCountAction();
            break;
        case ActionStatus::RESULT:
            log("战斗结束");
            endAfter(1.5, action->result);
            break;
        default:
            return player->play(action, {this, [this, own] { finish(own); }});
    }
    finish(own);
}

// A surrender may come at any moment, also while the pictures load.
void BattleView::endAfter(double seconds, const Ref<BattleResultData>& result) {
    if (!isLoadedAsset)
        return once("BattleStart", this, [=, this] { endAfter(seconds, result); });
    if (std::exchange(isDecided, true))
        return;
    battle().isCountDown = false;
    removeShuffleOffer();
    endSendCardAction();
    resetCountAction();
    after(paced(seconds), this, [this, result] { endBattle(result); });
}

}  // namespace game::battle
