// The window of a room. It has the seats, a close button, and one main button. With this button, the owner
// starts the battle, and the other players get ready. Another tap cancels that.
//
// Every request of the player is raised as a bubbling event with `room_id`. The view of the feature receives
// the event, and a RoomController sends the request to the server.
#pragma once

#include "game/controls/rooms/RoomModel.h"
#include "game/controls/windows/TabWindow.h"

namespace game {

class RoomWin : public ViewOf<RoomModel, TabWindow> {
protected:
    Ref<Control> addSeats(double x, double y, double scale = 1);
    Ref<CustomButton> addMainButton(double x, double y);
    /// Shows on the main button what it does now. `startPicture` is for an owner who can start the battle.
    void showMainButton(const Ref<Texture>& startPicture);

    /// The next three functions return whether the player may open this seat, close it, or fight. If he may
    /// not, they also tell him why.
    virtual bool mayOpenOrShowReason(const RoomSmallUnitVO&) const { return true; }
    virtual bool mayCloseOrShowReason(const RoomSmallUnitVO&) const { return true; }
    virtual bool mayFightOrShowReason() const { return true; }

    /// Returns whether the room has a free seat for another player. If it has none, the player reads why.
    bool mayInviteOrShowReason() const;
    void bubbleRequest(std::string_view request, Value fields = Value::object());
    void onTriggeredClose() override;

private:
    void onMainButton();

    Ref<CustomButton> btnMain;
    /// The state of the room, and whether the player owns it. They decide what the main button does.
    std::pair<int, int> buttonState;
};

}  // namespace game
