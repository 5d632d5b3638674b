// The window of a room, of any kind: its seats, its cross, and the one button that starts or gets ready.
//
// What the player wants bubbles from it, each with `room_id`, to the view of a RoomController.
#pragma once

#include "game/controls/rooms/RoomModel.h"
#include "game/controls/windows/TabWindow.h"

namespace game {

class RoomWin : public TabWindow {
protected:
    RoomModel& stay() const { return *model<RoomModel>(); }

    Ref<Control> addSeats(double x, double y, double scale = 1);
    Ref<CustomButton> addMainButton(double x, double y);
    /// `start` is for the owner of an idle room.
    void showMainButton(const Ref<Texture>& start);

    /// If not, they tell the player why.
    virtual bool mayOpen(const RoomSmallUnitVO&) const { return true; }
    virtual bool mayClose(const RoomSmallUnitVO&) const { return true; }
    virtual bool mayFight() const { return true; }

    /// Whether there is a seat for somebody else. If not, the player is told.
    bool mayInvite() const;
    void ask(std::string_view request, Value fields = Value::object());
    void onTriggeredClose() override;

private:
    void onMainButton();

    Ref<CustomButton> btnMain;
    /// The room's state and whether he owns it: what the button does.
    std::pair<int, int> meaning;
};

}  // namespace game
