// A clock for the moving scenery of a window. It moves everything in the same frames, `stepsPerSecond` times
// a second, and only while the window is on the stage. So a closed window needs no processor time.
//
//     scenery = make<SceneryClock>(this, 8);
//     scenery->onStep(this, &LanternView::swayLanterns);
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/time/Tween.h"
#include "game/controls/fighters/EveryFrame.h"

namespace game {

class SceneryClock : public engine::Clock {
public:
    SceneryClock(engine::DisplayObject* window, double stepsPerSecond);

    /// Calls `function` at every step, with the seconds since the last step.
    template <class Owner, class Function>
    void onStep(Owner* owner, Function function) {
        add(engine::make<FrameCall>(engine::Callback<double>(owner, std::move(function))).get());
    }
    /// Creates a tween that runs on this clock.
    engine::Ref<engine::Tween> tween(engine::Object* target, double seconds);

    void advance(double seconds) override;
    bool isDone() const override { return !window || window->isDisposed(); }

private:
    engine::Weak<engine::DisplayObject> window;
    const double stepSeconds;
    double elapsedSeconds = 0;
};

}  // namespace game
