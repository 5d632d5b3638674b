/*
 * A tap opens a single pop-up, which is created on the first tap and reused later, and fills it
 * with the sources that were set last.
 */
#include "game/controls/cards/SourceButton.h"

#include "game/controls/Create.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game {

SourceButton::SourceButton() {
    setSkins(Skin(texture("warn", "sceneIcons")));
    onTap(this, &SourceButton::showSources);
}

void SourceButton::showSources() {
    if (!popup)
        popup = make<WarnTipPopup>();
    if (!CustomPopUpManager::isPopUp(popup.get()))
        CustomPopUpManager::addPopUp(popup.get(), nullptr, true);
    popup->setData(sources);
}

}  // namespace game
