#include "game/modules/scene/parts/SceneChatPanel.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/modules/chat/ChatText.h"

namespace game::scene {

namespace {

constexpr double WIDTH = 630, HEIGHT = 40;
constexpr std::size_t LONGEST_MESSAGE = 15;

}  // namespace

SceneChatPanel::SceneChatPanel() {
    setSize(WIDTH, HEIGHT);
}

void SceneChatPanel::initialize() {
    strip = add(make<Quad>(WIDTH, HEIGHT, 0x000000, 0.6));
    content = add(label(20, 0xFFFFFF), 12, 6);
    content->setMarkup(true);
}

void SceneChatPanel::draw() {
    strip->setVisible(bool(line));
    setTouchable(bool(line));
    if (!line)
        return;
    const std::string message =
        line->isVoice() ? "[语音信息]" : escaped(chat::shortMessage(*line, LONGEST_MESSAGE));
    content->setText(chat::tagText(*line) + chat::speakerText(*line) + ": " +
                     coloured(chat::lookOf(line->channelId).colour, message));
}

}  // namespace game::scene
