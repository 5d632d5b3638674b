#include "game/controls/SceneryClock.h"

#include "engine/render/Gpu.h"

namespace game {

using namespace engine;

namespace {

// There each frame costs some milliseconds, however little has moved.
constexpr double MOST_WITHOUT_GPU = 15;

}  // namespace

SceneryClock::SceneryClock(DisplayObject* shown, double stepsASecond)
    : window(shown), step(1 / (gpu::isSlow() ? std::min(stepsASecond, MOST_WITHOUT_GPU) : stepsASecond)) {
    shown->on("addedToStage", this, [this] { Clock::main().add(this); });
    shown->on("removedFromStage", this, [this] { Clock::main().remove(this); });
    if (shown->isOnStage())
        Clock::main().add(this);
}

Ref<Tween> SceneryClock::tween(Object* target, double seconds) {
    const auto motion = make<Tween>(target, seconds);
    add(motion.get());
    return motion;
}

void SceneryClock::advance(double seconds) {
    waited += seconds;
    // Two frames of a sixtieth may be a hair short of a thirtieth.
    if (waited >= step * 0.95)
        Clock::advance(std::exchange(waited, 0));
}

}  // namespace game
