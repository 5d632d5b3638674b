#include "game/modules/chat/parts/ChatUserOperate.h"

#include "game/controls/Create.h"
#include "kit/TapElsewhere.h"

namespace game::chat {

namespace {

constexpr double WIDTH = 120, HEIGHT = 150;
constexpr double ENTRY = 44;

}  // namespace

ChatUserOperate::ChatUserOperate() {
    setSize(WIDTH, HEIGHT);
    onTapElsewhere(this, this, &ChatUserOperate::hide);
}

void ChatUserOperate::initialize() {
    double y = (HEIGHT - 3 * ENTRY) / 2;
    for (const auto& [choice, key] : {std::pair{PRIVATE_CHAT, "chat-siliao"},
                                      std::pair{BE_FRIEND, "chat-jiahaoyou"}, std::pair{PK, "chat-qiecuo"}}) {
        const auto entry = add(button("", text(key)), 0, y, WIDTH, ENTRY);
        entry->setFormat(textFormat(26, 0xFFFFFF, true));
        entry->setName(choice);
        entry->onTap(this, [this, choice = choice] {
            hide();
            dispatch("OperateUser", choice);
        });
        y += ENTRY;
    }
}

void ChatUserOperate::show(Control& place, Ref<ChatContentData> tapped, Point stagePosition) {
    line = std::move(tapped);
    const Point point = place.fromStage(stagePosition);
    setX(std::clamp(point.x, 0.0, std::max(0.0, place.width() - WIDTH)));
    setY(std::clamp(point.y, 0.0, std::max(0.0, place.height() - HEIGHT)));
    place.add(this);
}

}  // namespace game::chat
