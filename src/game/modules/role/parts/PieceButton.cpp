#include "game/modules/role/parts/PieceButton.h"

#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"

namespace game::role {

PieceButton::PieceButton() : FloatingButton("combine-icon") {
    setName("btnPiece");
    onTap(this, &PieceButton::onPress);
}

void PieceButton::offer(int tid) {
    offered = tid;
    // Above the place where invitations signal, and under the chat board and whatever window is open.
    showOn(*LayerManager::ui(), {150, GameConfig::gameHeight - 270.0});
}

void PieceButton::onPress() {
    pressedFor = offered;
    hide();
}

}  // namespace game::role
