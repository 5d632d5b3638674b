/*
 * Lets the player choose a quantity by typing, by steps of one or with the button for the maximum.
 * The buttons go through setQuantity, which keeps the number in range, while typed text is checked
 * in onOperate. setData must be called before the player can use the buttons, because they read
 * the item.
 */
#include "game/modules/role/parts/RoleBaseConfirm.h"

#include <algorithm>

#include "game/controls/Create.h"
#include "game/controls/windows/CustomAlert.h"

namespace game::role {

RoleBaseConfirm::RoleBaseConfirm(const char* buttonKey) : buttonKey(buttonKey) {
    Popup::setIsHasCloseButton(false);
}

void RoleBaseConfirm::initialize() {
    Popup::initialize();
    setSize(310, 300);
    add(label("font24_bold", text("role_num")), 40, 45);
    add(button("yellow40", text("role_max")), 180, 38, 90, 46)->onTap(this, [this] {
        setQuantity(item->num);
    });
    add(quantityInput, 105, 113, 100, 50)->setName("quantity");
    quantityInput->setAllowed("0-9");
    for (const int step : {-1, 1}) {
        // Puts the buttons on both sides of the input: x = 44 for fewer and x = 220 for more.
        const auto btnStep = add(button(step < 0 ? "sub" : "add"), 132 + step * 88, 115);
        btnStep->onTap(this, [this, step] { setQuantity(quantity() + step); })
            ->setName(step < 0 ? "fewer" : "more");
        btnStep->setMinTouchWidth(60);
        btnStep->setMinTouchHeight(60);
    }
    add(button("red48", text("role_close")), 38, 205, 105, 60)
        ->onTap(this, &RoleBaseConfirm::removeFromParent)
        ->setName("close");
    add(button("blue48", text(buttonKey)), 167, 205, 105, 60)
        ->onTap(this, &RoleBaseConfirm::onOperate)
        ->setName("operate");
}

void RoleBaseConfirm::setData(Ref<RoleItemData> stack) {
    // After 5 of 20 were chosen and 3 are left, the same stack offers 3. At the first call there
    // is no earlier item, so the number is 1.
    const bool isSameStack = item && item->tid == stack->tid && item->item_id == stack->item_id;
    item = std::move(stack);
    quantityInput->setMaxLength(static_cast<int>(std::to_string(item->num).size()));
    setQuantity(isSameStack ? quantity() : 1);
}

int RoleBaseConfirm::quantity() const {
    return Value(quantityInput->text()).toInt();
}

void RoleBaseConfirm::setQuantity(int quantity) {
    // The lower limit is applied last, so even an empty stack shows 1, which onOperate then
    // refuses.
    quantityInput->setText(std::to_string(std::max(1, std::min(quantity, item->num))));
}

void RoleBaseConfirm::onOperate() {
    // The input limits just the digits and their count: with 5 items the player can still type 7,
    // which is refused here.
    if (quantity() > 0 && quantity() <= item->num)
        dispatch("ConfirmOperate", {{"item", item}, {"num", quantity()}});
    else
        CustomAlert::show(text("role_invalidateNum"));
}

}  // namespace game::role
