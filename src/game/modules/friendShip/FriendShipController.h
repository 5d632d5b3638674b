// Connects the friends window with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::friendShip {

class FriendShipModel;
class FriendShipView;

class FriendShipController : public Controller {
protected:
    void initialize() override;

private:
    void listenToView();
    void listenToModel();
    FriendShipModel& friendsModel() const;
    FriendShipView& window() const;

    void requestWindowData();
    void onAdd(Event& event);
    void onDelete(Event& event);
    void onInvite(Event& event);
    void onShareAward(Event& event);
};

}  // namespace game::friendShip
