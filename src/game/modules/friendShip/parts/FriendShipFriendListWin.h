// The list of the player's friends. A button opens a pop-up in which the player enters a name; the page then
// raises the bubbling event "friendShipAddRequest" with {user_name}.
#pragma once

#include "game/controls/friends/FindFriendPopup.h"
#include "game/controls/friends/PlayerListPage.h"

namespace game::friendShip {

class FriendShipFriendListWin : public PlayerListPage {
protected:
    void initialize() override;

private:
    const Ref<FindFriendPopup> findFriendPopup = adopt(make<FindFriendPopup>());
};

}  // namespace game::friendShip
