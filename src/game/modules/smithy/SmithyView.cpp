#include "game/modules/smithy/SmithyView.h"

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"
#include "game/manager/ModuleManager.h"

namespace game::smithy {

void SmithyView::initialize() {
    Atlases::loadForWindow(this, "smithy");
    Atlases::loadForWindow(this, "lights");
    TabWindow::initialize();
    throughView = make<SmithyThroughView>(model());
    inheritView = make<SmithyInheritView>(model());
    setChildren({throughView, inheritView});
    setTabBarDataProvider({text("zhuangbeiqianghua"), text("zhuangbeijicheng")});
}

// The player may have fulfilled a condition for army pay in the forge, so load its list again.
void SmithyView::onTriggeredClose() {
    TabWindow::onTriggeredClose();
    ModuleManager::tell("provisions", "get_army_pay_list");
}

}  // namespace game::smithy
