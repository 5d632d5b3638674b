// Calls a function in every frame, for motions that are calculated frame by frame.
#pragma once

#include "engine/time/Clock.h"

namespace game {

class FrameCall : public engine::Animated {
public:
    explicit FrameCall(engine::Callback<double> callback) : callback(std::move(callback)) {}

    void advance(double seconds) override { callback(seconds); }
    bool isDone() const override { return !callback.isAlive(); }

private:
    engine::Callback<double> callback;
};

/// Calls `function` in every frame with the seconds since the last frame, until `owner` or the returned
/// object is disposed.
template <class Owner, class Function>
engine::Ref<FrameCall> everyFrame(Owner* owner, Function function) {
    const auto call = engine::make<FrameCall>(engine::Callback<double>(owner, std::move(function)));
    engine::Clock::main().add(call.get());
    return call;
}

}  // namespace game
