/*
 * Shows the contents of both kinds of box and decides what a tap on an open button does. The
 * server's record arrives through setData, which fills the two collections behind the lists.
 * openBox reads the same record: it either raises "getReward", which the controller hands to the
 * model, or shows the top-up pop-up. Once the box is gone, the controller passes an empty record
 * and closes the window.
 */
#include "game/modules/boxConsume/BoxConsumeView.h"

#include "game/controls/Backdrop.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/items/NamedItemCell.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/Atlases.h"
#include "game/modules/boxConsume/BoxConsumeModel.h"
#include "game/net/cmd/SmithyCmd.h"

namespace game::boxConsume {

void BoxConsumeView::initialize() {
    addBackdrop(*this, {"boxConsume", "boxcomsume/vault"}, {11, 9, 938, 622}, 0xFFFFFF);
    Window::initialize();
    add(panel(Panel::PANEL_EIGHTTEEN), 46, 90, 868, 78);
    add(panel(Panel::PANEL_EIGHTTEEN), 380, 28, 200, 56);
    addCentred(label({.size = 40, .colour = Ink::ACCENT, .bold = true}, text("boxConsume_gongxi")), 32);
    addCentred(label(21, Ink::PLAIN, text("boxConsume_text")), 101);
    addCentred(label(20, Ink::BAD, text("boxConsume_tip")), 136);
    addBox("common", commonItems, 56, 300);
    addBox("good", luxuryItems, 376, 528);
    add(button(CustomButton::BLUE48, text("boxConsume_putongOpen")), 116, 538, 180)->onTap(this, [this] {
        openBox(SmithyCmd::COMMON_BOX);
    });
    add(button(CustomButton::RED48, text("boxConsume_haohuaOpen")), 550, 538, 180)->onTap(this, [this] {
        openBox(SmithyCmd::LUXURY_BOX);
    });
}

void BoxConsumeView::addBox(const std::string& pictureName, Ref<ListCollection> contents, double x,
                            double width) {
    add(panel(Panel::PANEL_THIRTEEN), x, 182, width, 340);
    // Both pictures are placed relative to the middle of the panel: for x 56 and width 300 the
    // middle is 206, so the first picture is centred at 230 and the second at 114.
    centreOn(add(picture("boxcomsume/" + pictureName + "box", "boxConsume")), {x + width / 2 + 24, 222});
    centreOn(add(picture("boxcomsume/" + pictureName + "-chest", "boxConsume")), {x + width / 2 - 92, 220});
    const auto list =
        add(make<List>(cells<NamedItemCell>(), TiledRows{.gap = 10}), x + 20, 260, width - 40, 240);
    list->setScrolling(Scrolling::Off);
    list->setSelectable(false);
    list->setDataProvider(std::move(contents));
}

void BoxConsumeView::setData(Value newBox) {
    box = std::move(newBox);
    commonItems->replaceAll(box["icommon"]);
    luxuryItems->replaceAll(box["igood"]);
    // The player has topped up, so the pop-up that asks for it is no longer needed.
    if (box["has_pay"].toReal() > 0)
        topUpPopup->removeFromParent();
}

void BoxConsumeView::openBox(int kind) {
    if (box.isNone())
        return;
    if (kind == SmithyCmd::LUXURY_BOX && box["has_pay"].toReal() <= 0)
        CustomPopUpManager::show(topUpPopup.get());
    else
        dispatch("getReward", {{"ctype", kind}});
}

void BoxConsumeView::onTriggeredClose() {
    Window::onTriggeredClose();
    // The record is cleared once the box is opened or has expired, so the message appears only
    // while a box is left.
    if (!box.isNone())
        CustomAlertCenter::show(text("boxConsume_show"));
}

}  // namespace game::boxConsume
