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

constexpr double ICON = 56;
constexpr double SLIDE_TIME = 0.2;

}  // namespace

RoomChat::RoomChat(Ref<Control> slidden, double x, double y) : board(std::move(slidden)) {
    const auto inside = add(make<Container>(), EDGE, EDGE);
    inside->setClip(Rect{0, 0, GameConfig::winWidth - 2 * EDGE, HEIGHT});
    inside->add(board);
    board->setName("roomChat");
    button = add(pictureButton("chat-icon", "", "", "scene"), x, y, ICON, ICON);
    button->onTap(this, &RoomChat::toggle);
    ModuleManager::front("chat").on("updateChatText", this, &RoomChat::onLine);
    close();
}

void RoomChat::close() {
    if (slide)
        slide->cancel();
    setOpen(false);
    board->setX(-board->width());
    board->setVisible(false);
    markUnread(false);
}

void RoomChat::toggle() {
    setOpen(!isOpen);
    if (slide)
        slide->cancel();
    board->setVisible(true);
    slide = moveTo(board.get(), isOpen ? 0 : -board->width(), 0, SLIDE_TIME);
    slide->onComplete(this, [this] { board->setVisible(isOpen); });
    markUnread(false);
    // The second tap of a double click would undo the first.
    kit::ignoreDoubleClick(button.get());
}

// The Escape key presses the button with the name "close". While the board is open, that has to be the chat
// button. After that, it is the close button of the room.
void RoomChat::setOpen(bool value) {
    isOpen = value;
    button->setName(isOpen ? "close" : "openRoomChat");
}

void RoomChat::onLine(Event& event) {
    const auto line = event.data.as<ChatContentData>();
    if (line && line->channelId == ChatChannel::ROOM && line->playerId != DataManager::userData->id &&
        !isOpen)
        markUnread(true);
}

void RoomChat::markUnread(bool isUnread) {
    CustomFlag::mark(unread, *button, isUnread);
}

}  // namespace game
