#include "game/modules/role/parts/PieceButton.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"
#include "game/manager/LayerManager.h"

namespace game::role {

PieceButton::PieceButton() {
    setName("btnPiece");
    onTap(this, &PieceButton::onPress);
}

void PieceButton::offer(int tid) {
    offered = tid;
    if (parent())
        return;
    setSkins(texture("invite-bg2", "sceneIcons"));
    setIcon(texture("combine-icon", "sceneIcons"));
    // Below every window that opens.
    LayerManager::window()->addAt(Ref<PieceButton>(this), 0);
    validate();
    centrePivot();
    place(150, GameConfig::gameHeight - 170);
    pulsing = pulse(this, 0.85, 0.4);
}

void PieceButton::onPress() {
    pressedFor = offered;
    pulsing->cancel();
    removeFromParent();
}

}  // namespace game::role
