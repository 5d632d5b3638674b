/*
 * Shows one reward as a card, an item or a currency, with its amount. The parts for all kinds are
 * created once and hidden, and showAward() makes visible the ones that fit the type of the reward.
 * layout() scales the parts to the cell, and placeAmount() then reads their bounds, so the layout
 * has to come first. A tap on a card or an item opens its tip.
 */
#include "game/controls/items/BaseAwardItemRenderer.h"

#include "engine/core/Event.h"
#include "game/controls/AmountText.h"
#include "game/controls/Centre.h"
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
    imgCardBack = add(picture("default", "cardParts"));
    card = add(make<TapCardItemRenderer>());
    imgBg = add(picture("unlock-bg", "sceneIcons"));
    item = add(make<TapItemItemRenderer>());
    base = add(picture("default", "items"));
    lblCaption = add(label("font20"));
    card->on(ControlsEvent::TAP, this, &BaseAwardItemRenderer::onClickCardHandler);
    item->on(ControlsEvent::TAP, this, &BaseAwardItemRenderer::onClickItemHandler);
    setAllVisible(false, card, item, imgBg, base);
}

// A new size moves the parts on which the amount is placed. The data is therefore marked as
// changed after the layout, so that the amount is placed again.
void BaseAwardItemRenderer::draw() {
    if (isInvalid(Flag::Size)) {
        layout();
        invalidate(Flag::Data);
    }
    BaseListItemRenderer::draw();
}

void BaseAwardItemRenderer::layout() {
    const auto fit = [this](Point size, const auto&... parts) {
        // Shrinks parts that are too large but enlarges none. A size of 100 by 150 in a cell of 80
        // by 90 gives the smallest of 1, 0.8 and 0.6, so 0.6.
        const double scale = std::min({1.0, width() / size.x, height() / size.y});
        ((parts->setScale(scale), centreIn(parts, contentBounds())), ...);
    };
    fit({BaseCardItemRenderer::WIDTH, BaseCardItemRenderer::HEIGHT}, imgCardBack, card);
    fit({imgBg->contentBounds().width, imgBg->contentBounds().height}, imgBg, item, base);
    if (imgCardBack->width() < imgBg->width())
        imgCardBack->setVisible(false);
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
    // Without a reward, the cell keeps its last content.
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
        auto roleItem = make<RoleItemData>();
        roleItem->num = award.num;
        roleItem->copy(DataManager::getItemByID(award.id).get());
        item->setData(roleItem);
    }
    if (!currency.empty())
        base->setTexture(texture(currency, "items"));

    // Only the type "card" hides the amount. Any other type that rewardKind() counts as a card
    // would keep it. The label is then validated, because placeAmount() needs the size of the new
    // text.
    lblCaption->setText(award.type == "card" ? "" : rewardAmountText(award.num));
    lblCaption->validate();
    placeAmount(isCard);
}

// The bounds of the card serve as a measure even while it is hidden. If it is at least as wide as
// the plate, the amount is centred above its lower edge. Otherwise the amount goes to the lower
// right corner of the plate, and a long one starts at the left edge of the cell at the earliest.
void BaseAwardItemRenderer::placeAmount(bool isCard) {
    const Rect face = card->bounds(), plate = imgBg->bounds();
    const Point size{lblCaption->width(), lblCaption->height()};
    // On a card, the number would hide the card's own numbers. Place it below the card, or at the bottom of
    // the cell if there is too little room.
    if (isCard)
        lblCaption->place((width() - size.x) / 2, std::min(face.bottom(), height() - size.y));
    else if (face.width >= plate.width)
        lblCaption->place((width() - size.x) / 2, face.bottom() - 5 - size.y);
    else
        lblCaption->place(std::max(0.0, plate.right() - 10 - size.x), plate.bottom() - 6 - size.y);
}

}  // namespace game
