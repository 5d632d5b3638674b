/*
 * Shows one chat message, shortened by the chat module, on a half-transparent strip. New data
 * invalidates the panel, and draw then fills in the text.
 */
#include "game/modules/scene/parts/SceneChatPanel.h"

#include "game/controls/Create.h"
#include "game/modules/chat/ChatModule.h"

namespace game::scene {

namespace {

constexpr double STRIP_WIDTH = 630, STRIP_HEIGHT = 40;
constexpr std::size_t MAX_MESSAGE_LENGTH = 15;

}  // namespace

SceneChatPanel::SceneChatPanel() {
    setSize(STRIP_WIDTH, STRIP_HEIGHT);
}

void SceneChatPanel::initialize() {
    background = add(make<Quad>(STRIP_WIDTH, STRIP_HEIGHT, 0x000000, 0.6));
    content = add(label(20, 0xFFFFFF), 12, 6);
    content->setMarkup(true);
}

void SceneChatPanel::draw() {
    background->setVisible(bool(data_));
    // Without a message, the strip must not catch touches meant for the city behind it.
    setTouchable(bool(data_));
    if (data_)
        content->setText(chat::ChatModule::shortLine(*data_, MAX_MESSAGE_LENGTH));
}

}  // namespace game::scene
