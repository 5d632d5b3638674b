// The list of players whom the server suggests as friends. Its buttons raise the bubbling events
// "friendShipRefreshRequest" for other suggestions, and "friendShipBatchAddRequest" to offer friendship to
// all of them.
#pragma once

#include "game/controls/friends/PlayerListPage.h"

namespace game::friendShip {

class FriendShipInviteListWin : public PlayerListPage {
public:
    void changeBtnEnable(bool addAll, bool anotherBatch);

protected:
    void initialize() override;

private:
    Ref<CustomButton> btnAddAll, btnAnotherBatch;
};

}  // namespace game::friendShip
