// The player's friends. Bubbles "friendShipAddRequest" with the {user_name} that he types.
#pragma once

#include "game/controls/friends/FindFriendPopup.h"
#include "game/controls/friends/PlayerListPage.h"

namespace game::friendShip {

class FriendShipFriendListWin : public PlayerListPage {
protected:
    void initialize() override;
    void onDispose() override;

private:
    const Ref<FindFriendPopup> finder = make<FindFriendPopup>();
};

}  // namespace game::friendShip
