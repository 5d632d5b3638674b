/*
 * Shows one area as an entry in the list: initialize() builds the picture, the frame, the name and
 * the closed sign, and commitData() later fills those same parts from the ArmyInfoData, where open
 * decides between the normal and the grey look.
 */
#include "game/modules/skyCity/items/NodeItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/manager/FilterManager.h"
#include "game/modules/skyCity/parts/TextBackground.h"
#include "game/records/map/ArmyInfoData.h"

namespace game::skyCity {

void NodeItemRenderer::initialize() {
    imgArea = add(make<Image>(), 4, 4);
    add(picture("copy/border1", "skyCity", {35, 35, 42, 42}), 0, 0, width(), height());
    add(textBackground(), 60, 71, 110, 26);
    lblName =
        add(label({.size = 18, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 60, 72, 110);
    closedSign = add(make<Container>(), 70, 32);
    closedSign->add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 90, 32);
    centreOn(closedSign->add(label({.size = 20, .bold = true}, text("skyCity_close"))), {45, 16});
}

void NodeItemRenderer::commitData() {
    const auto area = data<ArmyInfoData>();
    // Without an area the entry keeps what it showed before.
    if (!area)
        return;
    const bool isOpen = area->open != 0;
    imgArea->setTexture(texture(area->num_id == 1 ? "sky/level-2" : "sky/level-1", "modulesUI3"));
    imgArea->setFilter(isOpen ? nullptr : FilterManager::disabledFilter());
    lblName->setText(text("skyCity_" + std::to_string(area->id)));
    lblName->setAlpha(isOpen ? 1 : 0.7);
    closedSign->setVisible(!isOpen);
    // A closed area takes no touches, so a tap on it does not lead to the question about entering.
    setTouchable(isOpen);
}

}  // namespace game::skyCity
