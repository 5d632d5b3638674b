#include "game/modules/skyCity/items/NodeItemRenderer.h"

#include "game/controls/Centre.h"
#include "game/controls/Ink.h"
#include "game/manager/FilterManager.h"
#include "game/modules/skyCity/parts/Plate.h"
#include "game/records/map/ArmyInfoData.h"

namespace game::skyCity {

void NodeItemRenderer::initialize() {
    view = add(make<Image>(), 4, 4);
    add(picture("copy/border1", "skyCity", {35, 35, 42, 42}), 0, 0, width(), height());
    add(plate(), 60, 71, 110, 26);
    name = add(label({.size = 18, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 60, 72, 110);
    closed = add(make<Container>(), 70, 32);
    closed->add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 90, 32);
    centreOn(closed->add(label({.size = 20, .bold = true}, text("skyCity_close"))), {45, 16});
}

void NodeItemRenderer::commitData() {
    const auto stage = data<ArmyInfoData>();
    if (!stage)
        return;
    const bool isOpen = stage->open != 0;
    view->setTexture(texture(stage->num_id == 1 ? "sky/level-2" : "sky/level-1", "modulesUI3"));
    view->setFilter(isOpen ? nullptr : FilterManager::disabledFilter());
    name->setText(text("skyCity_" + std::to_string(stage->id)));
    name->setAlpha(isOpen ? 1 : 0.7);
    closed->setVisible(!isOpen);
    setTouchable(isOpen);
}

}  // namespace game::skyCity
