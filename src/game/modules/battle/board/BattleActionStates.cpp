// Plays the steps that change the state of a unit, the hand or the graveyard.
#include "engine/display/Motion.h"
#include "game/manager/DataManager.h"
#include "game/manager/LayerManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/modules/battle/board/BattleActionPlayer.h"
#include "game/modules/battle/board/BattleEffect.h"
#include "game/modules/battle/board/BattleFormation.h"
#include "game/modules/battle/hand/BattleCardList.h"
#include "game/records/battle/ActionStatus.h"
#include "game/utils/Logger.h"

namespace game::battle {

using Act = ActionStatus;

namespace {

constexpr int HALO_ROUNDS = 999;
/// The time in which a played card flies to the board. It is the same at every battle speed.
constexpr double CARD_FLIGHT_SECONDS = 0.05;

}  // namespace

// Most cases end in setData(), which comes last because the cases above it may still need the
// unit's old values. BUFF_ROUND returns early and leaves the unit's data as it is.
void BattleActionPlayer::changeState(BattleRoleAnimation& unit, const Action& data) {
    switch (data->action) {
        case Act::BUFF_ROUND:
            return unit.updateBuffRound();
        case Act::HALO:
            // This changes the step itself, before addBuff() and setData() receive it. Any round
            // count that came with the step is lost.
            data->status_round = HALO_ROUNDS;
            unit.addBuff(*data);
            break;
        case Act::REMOVE_BUFF:
            unit.removeBuffByRound(*data);
            break;
        case Act::REMOVE_HALO:
            unit.removeBuffByID(data->status_id);
            break;
        case Act::ATTRIBUTE_CHANGE:
            // Compares the new values with the old ones. An attack going from 3 to 5 gets the
            // raised colour, while an equal or lower value leaves the colour untouched.
            if (data->ak_demage > unit.data()->ak_demage)
                unit.setAttackColor(BattleRoleAnimation::ATTACK_RAISED);
            if (data->hp > unit.data()->hp)
                unit.setHPColor(BattleRoleAnimation::HP_RAISED);
            break;
        case Act::REBIRTH:
            effectAction(*data, BattleEffect::RELEASE);
            unit.removeAllBuff();
            break;
        case Act::GUARDIAN_ANGEL:
            effectAction(*data, BattleEffect::HIT);
            unit.removeAllBuff(false, true);
            break;
    }
    unit.setData(data);
    // Only the two halo steps are checked for a death here, and only after the unit has received
    // its new data.
    if (data->action == Act::HALO || data->action == Act::REMOVE_HALO)
        checkDead(data);
}

void BattleActionPlayer::treatAction(const Action& data) {
    BattleRoleAnimation* unit = parts.formation->findAnimation(data->tid);
    // Without a unit, nothing is shown and "HitComplete" isn't raised.
    if (!unit)
        return Logger::log("治疗的士兵不存在,tid:" + std::to_string(data->tid));
    effectAction(*data, BattleEffect::HIT);
    const int change = applyStep(*unit, data);
    // "gre" matters only if the change is 0: healing that restores nothing shows a green 0, not a
    // red one.
    parts.effect->showNumberEffect(change, parts.formation->getPos(*data), data->direction, "gre");
    showLifeChange(data, change);
    dispatchOnScreen("HitComplete");
}

// Cards ---------------------------------------------------------------------------------------------------

// If the card is in the viewer's hand, the card flies to its cell and leaves the hand, and the screen raises
// "CardPlayed". Otherwise, waits for `secondsWithoutCard`. In both cases, calls `then` at the end.
void BattleActionPlayer::showSendCardEffect(const BattleActionData& data, double secondsWithoutCard,
                                            Continuation then) {
    // A battle view without a hand is treated like a hand without this card.
    BattleCard* card = parts.hand ? parts.hand->getCardByTID(data.tid) : nullptr;
    if (!card) {
        after(secondsWithoutCard, this, std::move(then));
        return;
    }
    Container& layer = *LayerManager::battle();
    // Both ends of the flight are converted to the coordinates of the battle layer, because the
    // card and the board lie in different containers.
    const Point from = card->convertTo(layer, {});
    // Only a copy flies. The real card stays in the hand until the copy lands.
    const Ref<DisplayObject> copy = layer.add(make<Image>(card->cardTexture()), from.x, from.y, 104, 142);
    const Point to = parts.formation->convertTo(layer, parts.formation->getPos(data));
    copy->setAlpha(0.5);
    copy->setTouchable(false);
    // Drops the entries whose picture is gone, so that the list doesn't grow with each card
    // played.
    std::erase_if(flyingCards, [](const auto& flying) { return !flying; });
    flyingCards.emplace_back(copy);
    // The copy is placed by its top left corner. Half its size is subtracted, 52 and 71 pixels for
    // 104 by 142, so that its middle lands on the cell.
    moveTo(copy.get(), to.x - copy->width() / 2, to.y - copy->height() / 2, CARD_FLIGHT_SECONDS);
    // The delay equals the flight time, so the copy disappears on arrival. The card has left the
    // hand before "CardPlayed" is raised, and `then` runs after both.
    after(CARD_FLIGHT_SECONDS, this, [this, copy, tid = data.tid, then = std::move(then)] {
        copy->dispose();
        parts.hand->removeCard(tid);
        dispatchOnScreen("CardPlayed");
        then();
    });
}

// Cards of the other player are ignored. If a card with this `tid` is already in the hand, only
// its round count changes, so no duplicate appears.
void BattleActionPlayer::addCardAction(const BattleActionData& data) {
    if (data.userid != parts.model->ownerID || !parts.hand)
        return;
    effectAction(data, BattleEffect::RELEASE);
    if (!updateCardAction(data))
        parts.hand->addCard(data.id, data.tid, data.status_round);
}

// Returns false if the card is not in the hand.
bool BattleActionPlayer::updateCardAction(const BattleActionData& data) {
    BattleCard* card = parts.hand ? parts.hand->getCardByTID(data.tid) : nullptr;
    if (card)
        card->setRound(data.status_round);
    return card;
}

// Cards in the graveyard are handled by card id, not by `tid`. Any action other than ADD_DEAD_CARD
// removes the card, so callers must pass only these two kinds of step.
void BattleActionPlayer::deadCardAction(const BattleActionData& data) {
    if (data.userid != parts.model->ownerID)
        return;
    if (data.action == Act::ADD_DEAD_CARD)
        parts.model->addDeadCard(DataManager::getCardByID(data.id, true));
    else
        parts.model->removeDeadCard(data.id);
}

}  // namespace game::battle
