#include "game/controls/cards/SourceButton.h"

#include "game/controls/Create.h"
#include "kit/PopUps.h"

namespace game {

SourceButton::SourceButton() {
    setSkins(Skin(texture("warn", "sceneIcons")));
    onTap(this, &SourceButton::showWays);
}

void SourceButton::showWays() {
    if (!popup)
        popup = make<WarnTipPopup>();
    if (!PopUps::isShown(popup.get()))
        PopUps::show(popup.get());
    popup->setData(ways);
}

}  // namespace game
