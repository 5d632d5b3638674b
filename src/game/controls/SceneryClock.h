// Moves the scenery of a window: in a few steps a second, all of it in the same frame, and only while the
// window is on the stage. A closed window costs nothing.
//
//     scenery = make<SceneryClock>(this, 8);
//     scenery->onStep(this, &HarbourView::rollWaves);
#pragma once

#include "engine/display/DisplayObject.h"
#include "engine/time/Tween.h"
#include "game/controls/fighters/EveryFrame.h"

namespace game {

class SceneryClock : public engine::Clock {
public:
    SceneryClock(engine::DisplayObject* window, double stepsASecond);

    /// Calls with the seconds of each step.
    template <class Owner, class Function>
    void onStep(Owner* owner, Function function) {
        add(engine::make<FrameCall>(engine::Callback<double>(owner, std::move(function))).get());
    }
    /// A motion on this clock.
    engine::Ref<engine::Tween> tween(engine::Object* target, double seconds);

    void advance(double seconds) override;
    bool isDone() const override { return !window || window->isDisposed(); }

private:
    engine::Weak<engine::DisplayObject> window;
    const double step;
    double waited = 0;
};

}  // namespace game
