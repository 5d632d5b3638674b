#include "game/modules/scene/parts/SceneChatPanel.h"

#include "game/controls/Create.h"
#include "game/modules/chat/ChatModule.h"

namespace game::scene {

namespace {

constexpr double STRIP_WIDTH = 630, STRIP_HEIGHT = 40;
constexpr std::size_t LONGEST_MESSAGE = 15;

}  // namespace

SceneChatPanel::SceneChatPanel() {
    setSize(STRIP_WIDTH, STRIP_HEIGHT);
}

void SceneChatPanel::initialize() {
    strip = add(make<Quad>(STRIP_WIDTH, STRIP_HEIGHT, 0x000000, 0.6));
    content = add(label(20, 0xFFFFFF), 12, 6);
    content->setMarkup(true);
}

void SceneChatPanel::draw() {
    strip->setVisible(bool(line));
    setTouchable(bool(line));
    if (line)
        content->setText(chat::ChatModule::shortLine(*line, LONGEST_MESSAGE));
}

}  // namespace game::scene
