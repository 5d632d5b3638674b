#include "game/modules/chat/parts/ChatUserOperate.h"

#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "kit/TapElsewhere.h"

namespace game::chat {

namespace {

constexpr double WIDTH = 140, HEIGHT = 188;
constexpr double NAME_HEIGHT = 38, ENTRY = 44;
constexpr double EDGE = 8;

}  // namespace

ChatUserOperate::ChatUserOperate() {
    setSize(WIDTH, HEIGHT);
    onTapElsewhere(this, this, &ChatUserOperate::hide);
}

void ChatUserOperate::initialize() {
    name = add(label({.size = 20, .colour = Ink::ACCENT, .bold = true}));
    name->setName("for");
    double y = NAME_HEIGHT + EDGE;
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
    validate();
    writeCentred(name, line->playerName, WIDTH - 2 * EDGE, {WIDTH / 2, (EDGE + NAME_HEIGHT) / 2});
}

}  // namespace game::chat
