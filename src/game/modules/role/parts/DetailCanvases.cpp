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
        const auto made = add(button(style, label));
        made->setHeight(BUTTON_HEIGHT);
        return made;
    };
    close = addButton("red48", text("role_close"))->onTap(panel, [panel] {
        panel->dispatch(ControlsEvent::CLOSE);
    });
    sell = addButton("blue48", text("role_sell"))->onTap(panel, [panel] {
        panel->dispatch("SellItem", panel->data());
    });
    repair = addButton("blue48", text("role_repair"))->onTap(panel, [panel] {
        panel->dispatch("RepairEquip", panel->data());
    });
    repair->setVisible(false);
    use = addButton("blue48", "");
    use->setName("btnUse");
}

void DetailButtons::arrange() {
    std::vector<Ref<CustomButton>> seen{close, sell, repair, use};
    std::erase_if(seen, [](const auto& button) { return !button->isVisible(); });
    const double gap = seen.size() == 2 ? 80 : seen.size() == 3 ? 40 : 30;
    double length = -gap;
    for (const auto& button : seen) {
        characterCount(button->label()) > 2 ? button->freeWidth() : button->setWidth(BUTTON_WIDTH);
        button->validate();
        length += button->width() + gap;
    }
    double x = (ROW_WIDTH - length) / 2;
    for (const auto& button : seen) {
        button->setX(x);
        x += button->width() + gap;
    }
}

void RoleItemDetailCanvas::initialize() {
    ItemDetailPanel::initialize();
    buttons = add(make<DetailButtons>(this), 0, ROW_Y);
    buttons->use->onTap(this, &RoleItemDetailCanvas::onUse);
}

void RoleItemDetailCanvas::commitData() {
    ItemDetailPanel::commitData();
    labelUse(*buttons->use);
    buttons->arrange();
}

void RoleItemDetailCanvas::labelUse(CustomButton& use) {
    use.setVisible(item()->item_type >= USABLE);
    use.setLabel(text(item()->item_type == USED_IN_NUMBERS ? "role_use_all" : "role_use"));
}

void RoleItemDetailCanvas::onUse() {
    if (item() && !refuseAtFullStamina(*item()))
        dispatch("UsedItem", data());
}

void RoleSignDetailCanvas::labelUse(CustomButton& use) {
    use.setLabel(text("role_goto"));
}

void RolePieceDeatailCanvas::labelUse(CustomButton& use) {
    const int held = optional("num").toInt(), needed = item()->combine_card_num;
    use.setEnabled(held >= needed);
    use.setLabel(text("role_synthesis") + "(" + std::to_string(held) + "/" + std::to_string(needed) + ")");
}

void RoleEquipDetailCanvas::initialize() {
    EquipDetailPanel::initialize();
    setName("equipDetail");
    buttons = add(make<DetailButtons>(this), 0, ROW_Y);
    buttons->use->onTap(this, [this] { dispatch(isWorn() ? "RemoveEquip" : "SetUpEquip", data()); });
}

void RoleEquipDetailCanvas::commitData() {
    EquipDetailPanel::commitData();
    buttons->use->setLabel(text(isWorn() ? "role_takeoff" : "role_puton"));
    buttons->sell->setVisible(!isWorn());
    buttons->repair->setVisible(item()->equip_type == OwnedItem::WINGS);
    buttons->arrange();
}

}  // namespace game::role
