#include "game/modules/role/parts/PieceButton.h"

#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"

namespace game::role {

PieceButton::PieceButton() : FloatingButton("combine-icon") {
    setName("btnPiece");
    onTap(this, &PieceButton::onPress);
}

void PieceButton::showFor(int tid) {
    shownTid = tid;
    // Above the button for invitations. The chat board and all open windows cover this button.
    showOn(*LayerManager::ui(), {150, GameConfig::gameHeight - 270.0});
}

void PieceButton::onPress() {
    pressedTid = shownTid;
    hide();
}

}  // namespace game::role
