// Talk between those who wait in a room: a button, and the board that it slides in over the seats.
//
//     chat = add(make<RoomChat>(836, 24));      // last, so that the board lies on top
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomFlag.h"

namespace game::copy {

class RoomChat : public Container {
public:
    /// Where the button stands.
    RoomChat(double x, double y);

    /// At once, and forgets what was unread: for a room that is left.
    void close();

private:
    void toggle();
    void setOpen(bool isOpen);
    void onLine(Event& event);
    void markUnread(bool isUnread);

    Ref<Control> board;
    Ref<CustomButton> button;
    Ref<CustomFlag> unread;
    Ref<Tween> slide;
    bool isOpen = false;
};

}  // namespace game::copy
