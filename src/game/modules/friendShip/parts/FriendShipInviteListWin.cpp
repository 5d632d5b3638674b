/*
 * Fills the inherited list page with suggestion rows and two buttons, which only raise events. The
 * view decides when each button is enabled.
 */
#include "game/modules/friendShip/parts/FriendShipInviteListWin.h"

#include "game/controls/Create.h"
#include "game/controls/friends/FriendShipListItemRenderer.h"

namespace game::friendShip {

void FriendShipInviteListWin::initialize() {
    addList(cells<FriendShipListItemRenderer>(FriendShipListItemRenderer::SUGGESTION),
            text("friendShip_zhuangtai"), text("friendShip_noSuggestions"));
    btnAnotherBatch = addButton(1, "yellow48", text("friendShip_huanyipi"));
    btnAnotherBatch->onTap(this, [this] {
        // Scrolls back first, so that the player sees the next suggestions from the first row.
        friendList()->scrollToStart();
        bubble("friendShipRefreshRequest");
    });
    btnAddAll = addButton(0, "blue48", text("friendShip_quanbu") + text("friendShip_jiahaoyou"));
    btnAddAll->onTap(this, [this] { bubble("friendShipBatchAddRequest"); });
}

// The flags are separate because an empty list disables only the first button: the view then
// passes false and true, and the player can still ask for other suggestions.
void FriendShipInviteListWin::changeBtnEnable(bool addAll, bool anotherBatch) {
    btnAddAll->setEnabled(addAll);
    btnAnotherBatch->setEnabled(anotherBatch);
}

}  // namespace game::friendShip
