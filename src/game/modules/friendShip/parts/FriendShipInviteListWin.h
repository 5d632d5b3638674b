// Players whom the server suggests. Bubbles "friendShipRefreshRequest" and "friendShipBatchAddRequest".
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
