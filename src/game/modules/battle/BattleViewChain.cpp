// Plays the actions one after the other. Each begins when finishAction() has received the ticket of the one
// before.
#include "engine/core/Log.h"
#include "game/modules/battle/BattleView.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/records/battle/ActionStatus.h"

namespace game::battle {

namespace {

/// No correct action takes this long. An action that never ends is given up, so that the battle goes on.
constexpr double LONGEST_ACTION = 15;

// A figure takes the first life that it shows for its full life. In an interrupted battle, the unit may
// already have lost some, so compare its life with the card.
void markWounded(BattleRoleAnimation& unit) {
    if (unit.tipData.card && unit.data()->hp < unit.tipData.card->hp)
        unit.setHPColor(BattleRoleAnimation::HP_LOWERED);
}

}  // namespace

// A single element holds the generals of a new battle, who enter with an effect. Several elements hold the
// units of an interrupted battle, who appear at once.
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

// This is a loop and no recursion, because hundreds of actions can end immediately one after the other.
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

// A surrender can arrive at any time, even while the pictures load.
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
