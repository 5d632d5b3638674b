/*
 * Builds the column of menu buttons in fixed slots of 52 and adapts it to the state of the battle.
 * All buttons and their background are in one container, which open() adds and close() removes.
 */
#include "game/modules/battle/dialogs/BattleMenuList.h"

#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/modules/battle/BattleModel.h"
#include "game/records/common/UserData.h"
#include "kit/TapElsewhere.h"

namespace game::battle {

namespace {

constexpr double SLOT_HEIGHT = 52;

}  // namespace

BattleMenuList::BattleMenuList() {
    setSize(94, 5 * SLOT_HEIGHT);
    setVisible(false);
    backgroundPanel = entries->add(panel(Panel::PANEL_EIGHTTEEN));
    btnDestroy = addEntry("shovel", 0);
    btnSpeenUp = addEntry("rate1", 1);
    btnSurrender = addEntry("surrender", 2);
    btnAutoEnd = addEntry("manual", 3);
    updateButton();
    setSpeedUpEnable(true);
    onTapElsewhere(entries.get(), this, &BattleMenuList::close);
}

Ref<CustomButton> BattleMenuList::addEntry(std::string_view icon, int slot) {
    auto entry = entries->add(button("blue48"), 2, slot * SLOT_HEIGHT + 1, 90, 50);
    entry->setName(icon);
    entry->setIcon(texture(icon, "battle"));
    return entry;
}

void BattleMenuList::placeBehind(const DisplayObject& menuButton) {
    // The top of the lowest slot, 4 * 52 = 208 below the menu's own top, ends up 1 above the top
    // of the menu button.
    place(menuButton.x() - 2, menuButton.y() - 4 * SLOT_HEIGHT - 1);
    // A menu that is already behind the button keeps its index. Otherwise it takes the button's
    // index.
    parent()->setIndex(this, std::min(parent()->indexOf(this), parent()->indexOf(&menuButton)));
}

void BattleMenuList::open() {
    setVisible(true);
    if (!entries->parent())
        add(entries);
}

void BattleMenuList::close() {
    setVisible(false);
    entries->removeFromParent();
}

void BattleMenuList::updateButton() {
    btnSpeenUp->setIcon(texture("rate" + std::to_string(BattleModel::playRate), "battle"));
}

void BattleMenuList::setSpeedUpEnable(bool isAllowed) {
    const bool isGuided = DataManager::userData->isGuideRunning();
    btnSpeenUp->setVisible(isAllowed);
    btnDestroy->setVisible(!isGuided);
    // Without the speed button, the destroy button moves down from slot 0 to slot 1, and the
    // background begins there too.
    btnDestroy->setY((isAllowed ? 0 : SLOT_HEIGHT) + 1);
    const double top = isAllowed && !isGuided ? 0 : SLOT_HEIGHT;
    backgroundPanel->place(0, top, width(), height() - top);
}

}  // namespace game::battle
