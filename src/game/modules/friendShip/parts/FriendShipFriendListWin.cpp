/*
 * Fills the inherited list page with friend rows, and links its button to the pop-up for finding a
 * player.
 */
#include "game/modules/friendShip/parts/FriendShipFriendListWin.h"

#include "engine/core/Event.h"
#include "game/controls/Create.h"
#include "game/controls/friends/FriendShipListItemRenderer.h"
#include "game/controls/windows/CustomPopUpManager.h"

namespace game::friendShip {

void FriendShipFriendListWin::initialize() {
    addList(cells<FriendShipListItemRenderer>(FriendShipListItemRenderer::FRIEND), text("friendShip_zhanli"),
            text("friendShip_noFriends"));
    addButton(0, "blue48", text("friendShip_tianjiahaoyou"))->onTap(this, [this] {
        CustomPopUpManager::show(findFriendPopup.get());
    });
    // The pop-up isn't added to this page as a child, so the page passes the pop-up's data on,
    // unchanged, as its own bubbling event.
    findFriendPopup->on("findFriend", this,
                        [this](Event& event) { bubble("friendShipAddRequest", event.data); });
}

}  // namespace game::friendShip
