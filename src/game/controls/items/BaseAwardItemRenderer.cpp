#include "game/controls/items/BaseAwardItemRenderer.h"

#include "engine/core/Event.h"
#include "game/controls/AmountText.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/cards/CardTip.h"
#include "game/controls/items/ItemTip.h"
#include "game/controls/items/Rewards.h"
#include "game/manager/DataManager.h"
#include "game/records/role/RoleItemData.h"

namespace game {

void BaseAwardItemRenderer::initialize() {
    setSize(104, 194);
    imgGrayBg = add(picture("default", "cardParts"), 0, 26);
    card = add(make<TapCardItemRenderer>(), 0, 26);
    imgBg = add(picture("unlock-bg", "sceneIcons"), 10, 55);
    item = add(make<TapItemItemRenderer>(), 17, 62);
    base = add(make<Image>(), 17, 62);
    lblTips = add(label("font20"));
    card->on(ControlsEvent::TAP, this, &BaseAwardItemRenderer::onClickCardHandler);
    item->on(ControlsEvent::TAP, this, &BaseAwardItemRenderer::onClickItemHandler);
    setAllVisible(false, card, item, imgBg, base);
}

Ref<BaseAwardData> BaseAwardItemRenderer::dataVO() const {
    return data().to<BaseAwardData>();
}

void BaseAwardItemRenderer::onClickCardHandler(Event&) {
    if (const auto award = dataVO())
        CardTip::show(DataManager::getCardByID(award->id));
}

void BaseAwardItemRenderer::onClickItemHandler(Event& event) {
    ItemTip::show(event.data, {}, ItemTip::NO_BUTTONS);
}

void BaseAwardItemRenderer::commitData() {
    if (const auto award = dataVO())
        showAward(*award);
}

void BaseAwardItemRenderer::showAward(const BaseAwardData& award) {
    const bool isCard = rewardKind(award.type) == RewardKind::Card;
    const bool isItem = rewardKind(award.type) == RewardKind::Item;
    const std::string currency = currencyPicture(award.type);
    card->setVisible(isCard);
    item->setVisible(isItem);
    base->setVisible(!currency.empty());
    imgBg->setVisible(isItem || !currency.empty());

    if (isCard)
        card->setData(DataManager::getCardByID(award.id));
    if (isItem) {
        auto shown = make<RoleItemData>();
        shown->num = award.num;
        shown->copy(DataManager::getItemByID(award.id).get());
        item->setData(shown);
    }
    if (!currency.empty())
        base->setTexture(texture(currency, "items"));

    lblTips->setText(award.type == "card" ? "" : awardAmount(award.num));
    lblTips->validate();
    // On a card's face it would hide the numbers there.
    const double bottom = imgGrayBg->y() + imgGrayBg->height();
    lblTips->place((width() - lblTips->width()) / 2, isCard ? bottom : bottom - 5 - lblTips->height());
}

}  // namespace game
