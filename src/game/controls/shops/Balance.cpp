/*
 * Shows the owned amount of one currency and redraws it whenever the user data reports a change,
 * unless the display is frozen.
 */
#include "game/controls/shops/Balance.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Currency.h"
#include "game/controls/IconText.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game {

void Balance::initialize() {
    setSize(182, 36);
    add(panel(Panel::PANEL_EIGHTTEEN), 0, 0, 182, 36);
    centreOn(add(currencyIcon(field)), {22, 18});
    lblAmount = add(label({.size = 22, .bold = true}, std::to_string(amountOwned(field))), 46, 3);
    lblAmount->setName(field + "Balance");
    DataManager::userData->on(UserData::UPDATE_VALUE, this, [this] { invalidate(Flag::Data); });
}

void Balance::setFrozen(bool frozen) {
    // The data flag makes the control draw again, so unfreezing brings in changes that draw
    // skipped meanwhile.
    update(this, isFrozen, frozen, Flag::Data);
}

void Balance::draw() {
    if (!isFrozen)
        lblAmount->setText(std::to_string(amountOwned(field)));
}

}  // namespace game
