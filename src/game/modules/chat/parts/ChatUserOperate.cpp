/*
 * Builds a small menu with a name and three choices, and places it inside another control. show()
 * stores the message and adds the menu to that control. hide() only removes it and keeps the
 * message, so a listener for "OperateUser" can still read data().
 */
#include "game/modules/chat/parts/ChatUserOperate.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "kit/TapElsewhere.h"

namespace game::chat {

namespace {

// The content needs 38 + 8 + 3 * 44 = 178 pixels, so a further entry needs a larger HEIGHT.
constexpr double WIDTH = 140, HEIGHT = 188;
constexpr double NAME_HEIGHT = 38, ENTRY_HEIGHT = 44;
constexpr double MENU_PADDING = 8;

}  // namespace

ChatUserOperate::ChatUserOperate() {
    setSize(WIDTH, HEIGHT);
    onTapElsewhere(this, this, &ChatUserOperate::hide);
}

void ChatUserOperate::initialize() {
    name = add(label({.size = 20, .colour = Ink::ACCENT, .bold = true}));
    name->setName("for");
    double y = NAME_HEIGHT + MENU_PADDING;
    for (const auto& [choice, key] : {std::pair{PRIVATE_CHAT, "chat-siliao"},
                                      std::pair{BE_FRIEND, "chat-jiahaoyou"}, std::pair{PK, "chat-qiecuo"}}) {
        const auto entry = add(button("", text(key)), 0, y, WIDTH, ENTRY_HEIGHT);
        entry->setFormat(textFormat(26, 0xFFFFFF, true));
        entry->setName(choice);
        entry->onTap(this, [this, choice = choice] {
            hide();
            dispatch("OperateUser", choice);
        });
        y += ENTRY_HEIGHT;
    }
}

void ChatUserOperate::show(Control& parentControl, Ref<ChatContentData> newLine, Point stagePosition) {
    data_ = std::move(newLine);
    const Point point = parentControl.fromStage(stagePosition);
    // In a parent 880 wide, a tap at 800 puts the menu at 740. The inner max() keeps the upper
    // limit from falling below 0 in a small parent, because std::clamp requires ordered limits.
    setX(std::clamp(point.x, 0.0, std::max(0.0, parentControl.width() - WIDTH)));
    setY(std::clamp(point.y, 0.0, std::max(0.0, parentControl.height() - HEIGHT)));
    parentControl.add(this);
    validate();
    writeCentred(name, data_->playerName, WIDTH - 2 * MENU_PADDING,
                 {WIDTH / 2, (MENU_PADDING + NAME_HEIGHT) / 2});
}

}  // namespace game::chat
