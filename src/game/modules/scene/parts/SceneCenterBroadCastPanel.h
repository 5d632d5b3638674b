// A strip through which the server's broadcasts move, one after the other.
#pragma once

#include <deque>

#include "engine/time/Timer.h"
#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"

namespace game::scene {

/// Hidden while there is no message.
class SceneCenterBroadCastPanel : public Control {
public:
    SceneCenterBroadCastPanel();

    void addMsgToArray(const Value& message);
    /// Returns the number of messages, including the one that is moving through the strip.
    int messageCount() const { return static_cast<int>(allMsgArray.size()); }

private:
    void showFirst();
    void onTick();

    /// The first message is the one that is moving through the strip.
    std::deque<std::string> allMsgArray;
    Ref<DisplayObject> background;
    Ref<CustomLabel> message;
    Ref<Timer> timer;
    int ticks = 0;
    Ref<Tween> scrollTween;
};

}  // namespace game::scene
