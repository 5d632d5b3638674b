#include "game/modules/cardsManual/CardManualItemPanel.h"

#include "game/controls/Create.h"
#include "game/controls/cards/CardTip.h"
#include "game/manager/PlatformManager.h"

namespace game::cardsManual {

void CardsManualItemRenderer::initialize() {
    BaseCardItemRenderer::initialize();
    back = add(picture("default", "cardParts"));
    mask = add(picture("unknow-mask", "cardParts"), 0, 0, WIDTH, HEIGHT);
}

void CardsManualItemRenderer::commitData() {
    BaseCardItemRenderer::commitData();
    const bool isOpen = data()["enabled"].toBool() || PlatformManager::channelData().isDisplayCard == 1;
    setDetailVisible(isOpen);
    setAllVisible(!isOpen, back, mask);
    setTapEnabled(isOpen);
}

void CardManualItemPanel::initialize() {
    setSize(780, 160);
    cards =
        add(make<List>(cells<CardsManualItemRenderer>(), Row{.gap = 31, .along = Side::End}), 0, 0, 780, 145);
    cards->on("change", this, &CardManualItemPanel::onChosen);
    add(picture("rank/line", "modulesUI3"), 0, 156, 780, 4);
}

void CardManualItemPanel::draw() {
    cards->setDataProvider(data<ListCollection>());
}

void CardManualItemPanel::onChosen() {
    if (cards->selectedIndex() < 0)
        return;
    CardTip::show(cards->selectedItem());
    cards->clearSelection();
}

}  // namespace game::cardsManual
