/*
 * Adds the row of buttons to the detail panels and adapts it to the item. DetailButtons connects
 * closing, selling and repairing itself, but leaves btnUse to the panel, because its label and
 * event differ. Whenever a panel gets data, commitData first sets visibility and labels and then
 * calls placeButtons, which needs both to compute the positions.
 */
#include "game/modules/role/parts/DetailCanvases.h"

#include "engine/text/Characters.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/modules/role/ItemKinds.h"

namespace game::role {

namespace {

constexpr double ROW_WIDTH = 540, ROW_Y = 398, BUTTON_WIDTH = 100, BUTTON_HEIGHT = 60;

}  // namespace

DetailButtons::DetailButtons(BaseItemDetailPanel* panel) {
    setSize(ROW_WIDTH, BUTTON_HEIGHT);
    const auto addButton = [&](const char* style, std::string_view label) {
        const auto newButton = add(button(style, label));
        newButton->setHeight(BUTTON_HEIGHT);
        return newButton;
    };
    btnClose = addButton("red48", text("role_close"))->onTap(panel, [panel] {
        panel->dispatch(ControlsEvent::CLOSE);
    });
    btnSell = addButton("blue48", text("role_sell"))->onTap(panel, [panel] {
        // The data is read at the tap, so the event carries the item that the panel shows at that
        // moment, although the panel is reused.
        panel->dispatch("SellItem", panel->data());
    });
    btnRepair = addButton("blue48", text("role_repair"))->onTap(panel, [panel] {
        panel->dispatch("RepairEquip", panel->data());
    });
    // Stays hidden in the panels for other items. The panel for equipment shows it for wings.
    btnRepair->setVisible(false);
    btnUse = addButton("blue48", "");
    btnUse->setName("btnUse");
}

void DetailButtons::placeButtons() {
    std::vector<Ref<CustomButton>> visibleButtons{btnClose, btnSell, btnRepair, btnUse};
    std::erase_if(visibleButtons, [](const auto& button) { return !button->isVisible(); });
    const double gap = visibleButtons.size() == 2 ? 80 : visibleButtons.size() == 3 ? 40 : 30;
    // Starts at minus one gap because n buttons have n - 1 gaps between them. Two buttons of width
    // 100 give -80 + 2 * 180 = 280, so they start at x = (540 - 280) / 2 = 130 and x = 310.
    double length = -gap;
    for (const auto& button : visibleButtons) {
        // Labels of up to two characters share a fixed width, and longer ones get the width they
        // need. validate applies this before width() is read; otherwise the sum could use an old
        // width.
        characterCount(button->label()) > 2 ? button->useNaturalWidth() : button->setWidth(BUTTON_WIDTH);
        button->validate();
        length += button->width() + gap;
    }
    double x = (ROW_WIDTH - length) / 2;
    for (const auto& button : visibleButtons) {
        button->setX(x);
        x += button->width() + gap;
    }
}

void RoleItemDetailCanvas::initialize() {
    ItemDetailPanel::initialize();
    buttons = add(make<DetailButtons>(this), 0, ROW_Y);
    // onUse is virtual, so this one connection also reaches the versions for signs and pieces.
    buttons->btnUse->onTap(this, &RoleItemDetailCanvas::onUse);
}

void RoleItemDetailCanvas::commitData() {
    ItemDetailPanel::commitData();
    updateUseButton(*buttons->btnUse);
    buttons->placeButtons();
}

void RoleItemDetailCanvas::updateUseButton(CustomButton& useButton) {
    // Compares by order, so the types that can be used must have values from USABLE upwards. The
    // overrides for signs and pieces don't call this method and leave the button visible.
    useButton.setVisible(item()->item_type >= OwnedItem::USABLE);
    useButton.setLabel(text(item()->item_type == OwnedItem::USED_IN_QUANTITY ? "role_use_all" : "role_use"));
}

void RoleItemDetailCanvas::onUse() {
    // If refuseAtFullStamina returns true, the tap ends here and no event is raised.
    if (item() && !refuseAtFullStamina(*item()))
        dispatch("UsedItem", data());
}

void RoleSignDetailCanvas::updateUseButton(CustomButton& useButton) {
    useButton.setLabel(text("role_goto"));
}

void RolePieceDeatailCanvas::updateUseButton(CustomButton& useButton) {
    const int ownedCount = optionalField("num").toInt(), neededCount = item()->combine_card_num;
    // With 3 of 10 pieces, the button is disabled and its label ends in "(3/10)". From 10 pieces
    // on, it is enabled.
    useButton.setEnabled(ownedCount >= neededCount);
    useButton.setLabel(text("role_synthesis") + "(" + std::to_string(ownedCount) + "/" +
                       std::to_string(neededCount) + ")");
}

void RoleEquipDetailCanvas::initialize() {
    EquipDetailPanel::initialize();
    setName("equipDetail");
    buttons = add(make<DetailButtons>(this), 0, ROW_Y);
    // Checks at the tap whether the piece is worn, so the event fits the current item.
    buttons->btnUse->onTap(this, [this] { dispatch(isWorn() ? "RemoveEquip" : "SetUpEquip", data()); });
}

void RoleEquipDetailCanvas::commitData() {
    EquipDetailPanel::commitData();
    buttons->btnUse->setLabel(text(isWorn() ? "role_takeoff" : "role_puton"));
    // Set again for each item in both directions, since the panel is reused. A worn piece must be
    // taken off before it can be sold. Wings that aren't worn show all four buttons, with gaps of
    // 30.
    buttons->btnSell->setVisible(!isWorn());
    buttons->btnRepair->setVisible(item()->equip_type == OwnedItem::WINGS);
    buttons->placeButtons();
}

}  // namespace game::role
