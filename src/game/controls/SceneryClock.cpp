#include "game/controls/SceneryClock.h"

#include "engine/render/Gpu.h"

namespace game {

using namespace engine;

namespace {

// Without a GPU, every frame takes some milliseconds, even if little has moved.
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
    // Accept a slightly shorter time: two frames of 1/60 second can be a little shorter than 1/30 second.
    if (waited >= step * 0.95)
        Clock::advance(std::exchange(waited, 0));
}

}  // namespace game
