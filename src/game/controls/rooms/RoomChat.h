// The chat of a room: a button, and the chat board. A tap on the button slides the board in over the seats,
// or out again.
//
//     const auto kind = ChatModule::Board::Room;
//     chat = add(make<RoomChat>(ChatModule::createBoard(kind, RoomChat::BOARD_HEIGHT), 836, 24));
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomFlag.h"
#include "game/manager/GameConfig.h"

namespace game {

class RoomChat : public Container {
public:
    /// The width of the window's frame, and the height of a board that fits inside the frame.
    static constexpr double FRAME_WIDTH = 12, BOARD_HEIGHT = GameConfig::winHeight - 2 * FRAME_WIDTH;

    /// `x` and `y` are the position of the button.
    RoomChat(Ref<Control> board, double x, double y);

    /// Closes the board without an animation, and removes the badge for unread messages. Call this when the
    /// player leaves the room.
    void close();

private:
    void toggle();
    void setOpen(bool isOpen);
    void onChatMessage(Event& event);
    void showUnreadBadge(bool isUnread);

    const Ref<Control> board;
    Ref<CustomButton> btnChat;
    Ref<CustomFlag> unreadBadge;
    Ref<Tween> slideTween;
    bool isOpen = false;
};

}  // namespace game
