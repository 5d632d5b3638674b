/*
 * Offers two repairs at different prices and reports the chosen one. setData() stores the item and
 * marks the data as changed, and draw() then writes the item's two prices into the labels that
 * addOption() returned.
 */
#include "game/modules/role/parts/RoleRepairConfirm.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/net/cmd/RoleCmd.h"
#include "kit/CheckBox.h"

namespace game::role {

RoleRepairConfirm::RoleRepairConfirm() {
    Popup::setIsHasCloseButton(false);
}

void RoleRepairConfirm::initialize() {
    Popup::initialize();
    setSize(450, 310);
    smallPrice = addOption(7, 60);
    largePrice = addOption(30, 130);
    add(button("blue48", text("confirm")), 92, 215, 120, 60)->onTap(this, [this] {
        // The index follows the order of the addOption() calls: 0 is the repair of 7 points. Each
        // other index counts as the large repair.
        const bool isSmall = optionGroup->selectedIndex() == 0;
        dispatch("ConfirmRepair",
                 {{"item", item}, {"type", isSmall ? RoleCmd::SMALL_REPAIR : RoleCmd::LARGE_REPAIR}});
    });
    add(button("blue48", text("cancel")), 237, 215, 120, 60)
        ->onTap(this, &RoleRepairConfirm::removeFromParent)
        ->setName("close");
}

Ref<CustomLabel> RoleRepairConfirm::addOption(int points, double y) {
    const auto checkBox = add(make<CheckBox>(text("role_repair_value", points)), 55, y);
    checkBox->setFormat(textFormat(22, Ink::PLAIN));
    optionGroup->add(checkBox.get());
    add(picture("red-diamond", "sceneIcons"), 290, y);
    return add(label(22, Ink::ACCENT), 332, y + 3);
}

void RoleRepairConfirm::draw() {
    Popup::draw();
    // There are no prices to show until setData() has supplied an item.
    if (!item)
        return;
    smallPrice->setText(std::to_string(item->repric1));
    largePrice->setText(std::to_string(item->repric2));
}

}  // namespace game::role
