/*
 * Creates a button and a preview picture for each adventure, then shows at most one of the two,
 * depending on the server's flags and the player's level. Both are created once in initialize, and
 * new flags only switch what is visible. checkButtonVisible must run before setBtnType, because a
 * badge appears only on a button that is already visible.
 */
#include "game/modules/adventure/AdventureView.h"

#include "game/controls/Adventures.h"
#include "game/controls/Centre.h"
#include "game/controls/ControlsEvent.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/DataManager.h"
#include "game/records/common/UserData.h"

namespace game::adventure {

namespace {

bool isOpen(const Adventure& adventure, int flag) {
    // For this adventure, the server has already considered the player's level.
    if (adventure.flagPosition == AdventureFlag::ONLINE_ACTIVITY)
        return flag != AdventureFlag::OVER;
    // Where there is a badge, a nonzero flag can mean something new, so only OVER and above count
    // as closed. Without a badge, 0 means closed.
    const bool isOffered = adventure.hasBadge ? flag < AdventureFlag::OVER : flag != 0;
    return isOffered && DataManager::userData->level >= requiredLevel(adventure.name);
}

}  // namespace

void AdventureView::initialize() {
    NavitionWindow::initialize();
    for (const Adventure& adventure : ADVENTURES)
        addIcon(adventure.name.text, adventure.picture);
    std::vector<const Adventure*> byLevel;
    for (const Adventure& adventure : ADVENTURES)
        byLevel.push_back(&adventure);
    // The sort is stable, so adventures that open at the same level keep their order from
    // ADVENTURES.
    std::ranges::stable_sort(byLevel, {}, [](const Adventure* one) { return requiredLevel(one->name); });
    for (const Adventure* adventure : byLevel)
        previews[adventure->name] =
            addPreview(adventure->picture, text("battle-opens", requiredLevel(adventure->name)));
    nothingOpenText = add(label({.size = 32, .colour = Ink::ACCENT, .bold = true}, text("chat-meikaifang")));
    centreOn(nothingOpenText.get(), {width() / 2, height() / 2});
    // Use the last known flags until the server has answered.
    checkButtonVisible(DataManager::userData->adventure_flag);
    setBtnType(DataManager::userData->adventure_flag);
}

void AdventureView::checkButtonVisible(const Value& flags) {
    bool isEmpty = true;
    for (const Adventure& adventure : ADVENTURES) {
        const bool isShown = isOpen(adventure, flags[adventure.flagPosition].toInt());
        icon(adventure.name)->setVisible(isShown);
        // If an adventure needs level 30 and the server has closed it, a player at level 20 sees
        // the preview, but a player at level 40 sees neither picture nor button.
        const bool opensLater = !isShown && DataManager::userData->level < requiredLevel(adventure.name);
        previews[adventure.name]->setVisible(opensLater);
        isEmpty &= !isShown && !opensLater;
    }
    nothingOpenText->setVisible(isEmpty);
    invalidate(Flag::Layout);
}

void AdventureView::setBtnType(const Value& flags) {
    for (const Adventure& adventure : ADVENTURES) {
        CustomButton& button = *icon(adventure.name);
        const bool hasSomethingNew = adventure.hasBadge && flags[adventure.flagPosition].toInt() != 0;
        CustomFlag::setBadge(badges[adventure.name], button, button.isVisible() && hasSomethingNew);
    }
}

// Only the underground city is held back, and only while the model reports a reset. The menu then
// closes with a message, and the usual handling of the tap is skipped.
void AdventureView::onTapIcon(const std::string& name) {
    if (name != "地下王城" || !model()->isDownCityReseting)
        return NavitionWindow::onTapIcon(name);
    dispatch(ControlsEvent::CLOSE);
    CustomAlert::show(text("downCity_mashangchongzhi"));
}

}  // namespace game::adventure
