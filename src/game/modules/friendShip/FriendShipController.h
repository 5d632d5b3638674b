// Connects the friends window with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/friendShip/FriendShipModel.h"
#include "game/modules/friendShip/FriendShipView.h"

namespace game::friendShip {

// Has no fields of its own: the handlers take what they need from the event or from the model.
class FriendShipController : public ControllerOf<FriendShipModel, FriendShipView> {
protected:
    void initialize() override;

private:
    void listenToView();
    void listenToModel();

    void requestWindowData();
    // Serves both the view and the owner, with or without a user_id in the data.
    void onAdd(Event& event);
    void onDelete(Event& event);
    void onInvite(Event& event);
    void onShareAward(Event& event);
};

}  // namespace game::friendShip
