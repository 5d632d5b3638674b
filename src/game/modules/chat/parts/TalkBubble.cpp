#include "game/modules/chat/parts/TalkBubble.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"
#include "game/modules/chat/parts/VoiceExtension.h"

namespace game::chat {

namespace {

constexpr double WIDEST_TEXT = 200;
constexpr double LEFT = 20, MARGINS = 35;
constexpr double LEAST_WIDTH = 100, LEAST_HEIGHT = 40, PADDING = 10;

}  // namespace

void TalkBubble::initialize() {
    skin = add(picture("chat/bubble", "scene", {20, 14, 30, 16}));
    words = add(paragraph(FontLook{.size = 20, .colour = 0x000000}));
    icon = add(picture("chat/voice", "scene"));
}

void TalkBubble::show(const ChatContentData& line, double room) {
    validate();
    words->setText(escaped(line.talkText));
    words->freeWidth();
    words->validate();
    if (words->width() > WIDEST_TEXT) {
        words->setWidth(WIDEST_TEXT);
        words->validate();
    }
    const double width = words->width() < LEAST_WIDTH ? LEAST_WIDTH : words->width() + MARGINS;
    const double height = words->height() < LEAST_HEIGHT ? LEAST_HEIGHT : words->height() + PADDING;
    setSize(std::max(LEAST_WIDTH, std::min(width, room)), height);
    skin->place(0, 0, this->width(), height);
    words->place(LEFT, (height - words->height()) / 2);
    icon->setVisible(line.talkText.empty());
    icon->place(LEFT, (height - icon->height()) / 2);
}

void TalkBubble::play(const ChatContentData& line) {
    if (GameConfig::os == "android")
        callVoiceExtension(LirraPlatform::PLAY, line.talkMessageId);
    else
        PlatformManager::ZundaFunction("playRecord", Value::object({{"talkUrl", line.talkUrl},
                                                                    {"talkExt", line.talkExt},
                                                                    {"talkFilePath", line.talkPath}}));
}

}  // namespace game::chat
