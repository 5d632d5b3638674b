#include "game/modules/chat/parts/HoldToTalk.h"

#include "engine/core/Event.h"
#include "engine/display/Touch.h"
#include "game/controls/Create.h"

namespace game::chat {

void HoldToTalk::initialize() {
    face = add(button("blue48", "按住说话，松开发送"));
    on("touch", this, &HoldToTalk::onTouch);
    on("removedFromStage", this, &HoldToTalk::stop);
}

void HoldToTalk::draw() {
    face->setSize(width(), height());
    face->setMinTouchWidth(width() + 20);
    face->setMinTouchHeight(height() + 20);
}

void HoldToTalk::onTouch(Event& event) {
    const engine::Touch& touch = engine::Touch::of(event);
    if (touch.ended())
        stop();
    else if (touch.began() && !std::exchange(isHeld, true))
        dispatch("startTalk");
}

void HoldToTalk::stop() {
    if (std::exchange(isHeld, false))
        dispatch("stopTalk");
}

}  // namespace game::chat
