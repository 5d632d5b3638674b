#include "game/controls/rooms/RoomChat.h"

#include "engine/core/Event.h"
#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/records/chat/ChatContentData.h"
#include "game/records/common/UserData.h"
#include "kit/DoubleClick.h"

namespace game {

namespace {

constexpr double ICON_SIZE = 56;
constexpr double SLIDE_SECONDS = 0.2;

}  // namespace

RoomChat::RoomChat(Ref<Control> chatBoard, double x, double y) : board(std::move(chatBoard)) {
    const auto clipArea = add(make<Container>(), FRAME_WIDTH, FRAME_WIDTH);
    clipArea->setClip(Rect{0, 0, GameConfig::winWidth - 2 * FRAME_WIDTH, BOARD_HEIGHT});
    clipArea->add(board);
    board->setName("roomChat");
    btnChat = add(pictureButton("chat-icon", "", "", "scene"), x, y, ICON_SIZE, ICON_SIZE);
    btnChat->onTap(this, &RoomChat::toggle);
    ModuleManager::front("chat").on("updateChatText", this, &RoomChat::onChatMessage);
    close();
}

void RoomChat::close() {
    if (slideTween)
        slideTween->cancel();
    setOpen(false);
    board->setX(-board->width());
    board->setVisible(false);
    showUnreadBadge(false);
}

void RoomChat::toggle() {
    setOpen(!isOpen);
    if (slideTween)
        slideTween->cancel();
    board->setVisible(true);
    slideTween = moveTo(board.get(), isOpen ? 0 : -board->width(), 0, SLIDE_SECONDS);
    slideTween->onComplete(this, [this] { board->setVisible(isOpen); });
    showUnreadBadge(false);
    // The second tap of a double click would undo the first.
    kit::ignoreDoubleClick(btnChat.get());
}

// The Escape key presses the button with the name "close". While the board is open, that has to be the chat
// button. After that, it is the close button of the room.
void RoomChat::setOpen(bool value) {
    isOpen = value;
    btnChat->setName(isOpen ? "close" : "openRoomChat");
}

void RoomChat::onChatMessage(Event& event) {
    const auto message = event.data.as<ChatContentData>();
    if (message && message->channelId == ChatChannel::ROOM &&
        message->playerId != DataManager::userData->id && !isOpen)
        showUnreadBadge(true);
}

void RoomChat::showUnreadBadge(bool isUnread) {
    CustomFlag::setBadge(unreadBadge, *btnChat, isUnread);
}

}  // namespace game
