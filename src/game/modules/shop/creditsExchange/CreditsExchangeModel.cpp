/*
 * Keeps the state of the slot machine. "openChange" fills the cards, points and price, and
 * "changeCard" plays for a card. When the reel has stopped, the view calls setSlotCardEnable(),
 * which marks the card and loads the list again, so the server's figures replace those calculated
 * here.
 */
#include "game/modules/shop/creditsExchange/CreditsExchangeModel.h"

#include "game/manager/DataManager.h"
#include "game/net/cmd/CardSetCmd.h"
#include "game/records/shop/CreditsExchangeCardVO.h"
#include "game/records/shop/SlotCardItemData.h"

namespace game::shop {

void CreditsExchangeModel::initialize() {
    addService("openChange", CardSetCmd::CHANGE_CARD_LIST, &CreditsExchangeModel::onOpen,
               {.success = SuccessIf::NotZero});
    addService("changeCard", CardSetCmd::CHANGE_CARD, &CreditsExchangeModel::onPull,
               {.success = SuccessIf::NotZero,
                .dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openChange"});
}

// The server may send cards and points even if it refuses the request.
void CreditsExchangeModel::onOpen(const Reply& reply) {
    if (reply.value.isNone())
        return;
    std::vector<Ref<SlotCardItemData>> cards;
    for (const auto& entry : reply.value["pointChangeCardVO"].records<CreditsExchangeCardVO>()) {
        cards.push_back(make<SlotCardItemData>());
        cards.back()->copy(DataManager::getCardByID(entry->cid).get());
        // A flag of 0 means that the card can still be won.
        cards.back()->enabled = entry->flag == 0;
    }
    allSlotCardCollection->replaceAll(cards);
    // If the reply has no points, the earlier points, discount and price stay.
    if (const Value points = reply.value["pointInfoVO"]; points.isObject()) {
        curPoint = points["cur_point"].toInt();
        discount = points["discount"].toReal();
        reduce = points["reduce"].toInt();
    }
    reply.showRefusal();
    dispatch("OpenChangeReturn");
}

void CreditsExchangeModel::onPull(const Reply& reply) {
    reply.showRefusal();
    const int card = reply.value["cid"].toInt();
    // A missing id also reads as 0. Nothing was won then, so no points are taken off, and the view
    // is told to release the button.
    if (card == 0)
        return dispatch("ResetButtonEnable", true);
    // With 500 points and a price of 80, 420 remain. The subtraction uses 64 bits, so it cannot
    // overflow before the result is clamped.
    curPoint = clampToInt(std::int64_t{curPoint} - reduce);
    changeCardID = card;
    dispatch("ChangeCardReturn", card);
}

void CreditsExchangeModel::setSlotCardEnable() {
    const auto& cards = allSlotCardCollection->items();
    const auto wonCard =
        std::ranges::find(cards, changeCardID, [](const Value& card) { return card["id"].toInt(); });
    // The card can be absent if the list was replaced in the meantime. Then only the reload
    // follows.
    if (wonCard != cards.end()) {
        wonCard->as<SlotCardItemData>()->enabled = false;
        allSlotCardCollection->update(*wonCard);
    }
    request("openChange");
}

}  // namespace game::shop
