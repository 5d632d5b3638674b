/*
 * Sizes a bubble around the text of a voice message, or around a picture if there is no text, and
 * asks the platform to play the message. show() measures the text first, because the bubble, the
 * skin and the vertical centring all depend on its size.
 */
#include "game/modules/chat/parts/TalkBubble.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"
#include "game/modules/chat/parts/VoiceExtension.h"

namespace game::chat {

namespace {

constexpr double MAX_TEXT_WIDTH = 200;
constexpr double TEXT_X = 20, TEXT_MARGINS = 35;
constexpr double MIN_BUBBLE_WIDTH = 100, MIN_BUBBLE_HEIGHT = 40, PADDING = 10;

}  // namespace

void TalkBubble::initialize() {
    skin = add(picture("chat/bubble", "scene", {20, 14, 30, 16}));
    textLabel = add(paragraph(FontOptions{.size = 20, .colour = 0x000000}));
    icon = add(picture("chat/voice", "scene"));
}

void TalkBubble::show(const ChatContentData& line, double maxWidth) {
    validate();
    textLabel->setText(escaped(line.talkText));
    // The text is first measured on one line. Only a text wider than 200 pixels gets a fixed
    // width, and must then be validated again to learn its new height.
    textLabel->useNaturalWidth();
    textLabel->validate();
    if (textLabel->width() > MAX_TEXT_WIDTH) {
        textLabel->setWidth(MAX_TEXT_WIDTH);
        textLabel->validate();
    }
    // A text 150 wide gives a bubble of 185. A text of 300 is limited to 200 and gives 235, or 180
    // if `maxWidth` is 180.
    const double width =
        textLabel->width() < MIN_BUBBLE_WIDTH ? MIN_BUBBLE_WIDTH : textLabel->width() + TEXT_MARGINS;
    const double height =
        textLabel->height() < MIN_BUBBLE_HEIGHT ? MIN_BUBBLE_HEIGHT : textLabel->height() + PADDING;
    setSize(std::max(MIN_BUBBLE_WIDTH, std::min(width, maxWidth)), height);
    // The local `width` may exceed `maxWidth`, so the skin takes the width that setSize() has
    // received.
    skin->place(0, 0, this->width(), height);
    textLabel->place(TEXT_X, (height - textLabel->height()) / 2);
    icon->setVisible(line.talkText.empty());
    icon->place(TEXT_X, (height - icon->height()) / 2);
}

void TalkBubble::play(const ChatContentData& line) {
    if (GameConfig::os == "android")
        callVoiceExtension(LirraPlatform::PLAY, line.talkMessageId);
    else
        PlatformManager::ZundaFunction(
            "playRecord",
            {{"talkUrl", line.talkUrl}, {"talkExt", line.talkExt}, {"talkFilePath", line.talkPath}});
}

}  // namespace game::chat
