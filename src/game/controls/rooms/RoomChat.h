// Talk between those who wait in a room: a button, and the board that it slides in over the seats.
//
//     const auto kind = ChatModule::Board::Room;
//     chat = add(make<RoomChat>(ChatModule::createBoard(kind, RoomChat::HEIGHT), 836, 24));      // last, to lie on top
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomFlag.h"
#include "game/manager/GameConfig.h"

namespace game {

class RoomChat : public Container {
public:
    /// A board fits inside the window's frame.
    static constexpr double EDGE = 12, HEIGHT = GameConfig::winHeight - 2 * EDGE;

    /// With the place of the button.
    RoomChat(Ref<Control> board, double x, double y);

    /// At once, and forgets what was unread: for a room that is left.
    void close();

private:
    void toggle();
    void setOpen(bool isOpen);
    void onLine(Event& event);
    void markUnread(bool isUnread);

    const Ref<Control> board;
    Ref<CustomButton> button;
    Ref<CustomFlag> unread;
    Ref<Tween> slide;
    bool isOpen = false;
};

}  // namespace game
