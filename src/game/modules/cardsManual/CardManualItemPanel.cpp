/*
 * Draws each row of the manual as a list inside a list cell. The row hands its collection to the
 * inner list in draw(), and each card decides from its own data whether it is face up and can be
 * tapped.
 */
#include "game/modules/cardsManual/CardManualItemPanel.h"

#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/PlatformManager.h"

namespace game::cardsManual {

void CardsManualItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    backPicture = add(picture("default", "cardParts"));
    mask = add(picture("unknow-mask", "cardParts"), 0, 0, WIDTH, HEIGHT);
}

void CardsManualItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    // Everything below is set for both cases, so a cell that gets another card keeps nothing from
    // the last one.
    const bool isFaceUp = data()["enabled"].toBool() || PlatformManager::channelData().isDisplayCard == 1;
    setCardVisible(isFaceUp);
    setAllVisible(!isFaceUp, backPicture, mask);
    setTapEnabled(isFaceUp);
}

void CardManualItemPanel::initialize() {
    setSize(780, 160);
    cardList =
        add(make<List>(cells<CardsManualItemRenderer>(), Row{.gap = 31, .horizontal = EntryAlign::End}), 0, 0,
            780, 145);
    cardList->on("change", this, &CardManualItemPanel::onCardTap);
    add(picture("rank/line", "modulesUI3"), 0, 156, 780, 4);
}

void CardManualItemPanel::draw() {
    cardList->setDataProvider(data<ListCollection>());
}

void CardManualItemPanel::onCardTap() {
    if (cardList->selectedIndex() < 0)
        return;
    CardTip::show(cardList->selectedItem());
    // Without this, the card would stay selected, and a second tap on it would not change the
    // selection and show the tip again.
    cardList->clearSelection();
}

}  // namespace game::cardsManual
