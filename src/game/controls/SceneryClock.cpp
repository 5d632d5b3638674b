#include "game/controls/SceneryClock.h"

#include "engine/render/Gpu.h"

namespace game {

using namespace engine;

namespace {

// Without a GPU, every frame takes some milliseconds, even if little has moved. So the scenery moves less
// often.
constexpr double MAX_STEPS_WITHOUT_GPU = 15;

}  // namespace

SceneryClock::SceneryClock(DisplayObject* object, double stepsPerSecond)
    : window(object),
      stepSeconds(1 / (gpu::isSlow() ? std::min(stepsPerSecond, MAX_STEPS_WITHOUT_GPU) : stepsPerSecond)) {
    object->on("addedToStage", this, [this] { Clock::main().add(this); });
    object->on("removedFromStage", this, [this] { Clock::main().remove(this); });
    if (object->isOnStage())
        Clock::main().add(this);
}

Ref<Tween> SceneryClock::tween(Object* target, double seconds) {
    const auto motion = make<Tween>(target, seconds);
    add(motion.get());
    return motion;
}

void SceneryClock::advance(double seconds) {
    elapsedSeconds += seconds;
    // Accept a slightly shorter time: two frames of 1/60 second can be a little shorter than 1/30 second.
    if (elapsedSeconds >= stepSeconds * 0.95)
        Clock::advance(std::exchange(elapsedSeconds, 0));
}

}  // namespace game
