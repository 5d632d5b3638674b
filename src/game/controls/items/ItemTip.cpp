/*
 * Shows one shared pop-up that switches between a panel for items and one for equipment. show()
 * stores the item, the callback and the label, then opens the pop-up. A changed item or label only
 * marks the tip as invalid, and draw() then fills the right panel and places the buttons. The
 * buttons, the panels' close event and a tap elsewhere all lead to close(), which clears the
 * stored item and callback.
 */
#include "game/controls/items/ItemTip.h"

#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/records/common/OwnedItem.h"
#include "kit/TapElsewhere.h"

namespace game {

namespace {

constexpr double PANEL_WIDTH = 540;
/// The height with the buttons at the bottom, and without them.
constexpr double HEIGHT = 500, SHORT_HEIGHT = 412;

}  // namespace

ItemTip& ItemTip::instance() {
    return sharedInstance<ItemTip>();
}

void ItemTip::show(const Value& item, Callback<Value> callback, std::string_view operateText) {
    ItemTip& tip = instance();
    tip.setData(item);
    tip.setCallback(std::move(callback));
    tip.setOperateText(operateText);
    tip.open();
}

void ItemTip::initialize() {
    setName("itemTip");
    setSize(560, height());
    itemPanel = make<ItemDetailPanel>();
    equipPanel = make<EquipDetailPanel>();
    itemPanel->on(ControlsEvent::CLOSE, this, &ItemTip::close);
    equipPanel->on(ControlsEvent::CLOSE, this, &ItemTip::close);
    btnOperate = add(button("blue48"), 305, 400, 144, 60);
    btnOperate->setName("operate");
    btnOperate->onTap(this, &ItemTip::onOperate);
    btnClose = add(button("red48", text("guanbi")), 90, 400, 144, 60);
    btnClose->onTap(this, &ItemTip::close);
    const auto btnCornerClose = add(makeCloseButton());
    btnCornerClose->place(width() - 20 - btnCornerClose->width(), 0);
    btnCornerClose->onTap(this, &ItemTip::close);
    kit::onTapElsewhere(this, this, &ItemTip::onTapElsewhere);
}

void ItemTip::open() {
    if (CustomPopUpManager::isPopUp(this))
        return;
    // Undoes an earlier removeStageTouchEvent(), which therefore has to be called after show().
    staysOpen = false;
    setHeight(operateLabel == NO_BUTTONS ? SHORT_HEIGHT : HEIGHT);
    CustomPopUpManager::addPopUp(this, nullptr, true);
}

// Forget the item, so that the next call of show() fills the panels again, even for the same item.
void ItemTip::close() {
    if (!CustomPopUpManager::isPopUp(this))
        return;
    CustomPopUpManager::removePopUp(this);
    operateCallback = {};
    itemValue = {};
    itemPanel->setData({});
    equipPanel->setData({});
}

void ItemTip::draw() {
    if (isInvalid(Flag::Data))
        showPanel();
    if (isInvalid(Flag::Layout))
        placeButtons();
    // showPanel() has run by now, so a panel that it has just attached gets its height in the same
    // pass.
    for (BaseItemDetailPanel* panel :
         std::initializer_list<BaseItemDetailPanel*>{itemPanel.get(), equipPanel.get()})
        if (panel->parent())
            panel->setHeight(height() - 10);
}

void ItemTip::showPanel() {
    const auto item = itemValue.as<ItemData>();
    // After close() there is no item, and the last panel stays attached until another item comes.
    if (!item)
        return;
    const bool isEquipment = item->item_type == OwnedItem::EQUIPMENT;
    BaseItemDetailPanel* panel = equipPanel.get();
    BaseItemDetailPanel* otherPanel = itemPanel.get();
    if (!isEquipment)
        std::swap(panel, otherPanel);
    otherPanel->removeFromParent();
    // Index 0 keeps the panel behind the buttons.
    if (panel->parent() != this)
        addAt(Ref<BaseItemDetailPanel>(panel), 0);
    panel->setData(itemValue);
}

void ItemTip::placeButtons() {
    const bool hasButtons = operateLabel != NO_BUTTONS, canOperate = hasButtons && !operateLabel.empty();
    btnClose->setVisible(hasButtons);
    // A lone close button is centred: with a width of 144, its x is (540 - 144) / 2 = 198.
    btnClose->setX(canOperate ? 90 : (PANEL_WIDTH - btnClose->width()) / 2);
    btnOperate->setVisible(canOperate);
    btnOperate->setLabel(operateLabel);
}

void ItemTip::onTapElsewhere() {
    if (!staysOpen)
        close();
}

void ItemTip::onOperate() {
    // Keeps the tip alive until close() has returned, even if the callback drops other references
    // to it.
    const Ref<ItemTip> keepAlive(this);
    // This is a copy, because a close() or show() inside the callback can replace operateCallback
    // while the call is still running.
    const Callback<Value> call = operateCallback;
    call(itemValue);
    close();
}

}  // namespace game
