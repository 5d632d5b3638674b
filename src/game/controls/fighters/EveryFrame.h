// For motions that are reckoned anew in each frame.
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

/// Calls with the seconds of each frame, until the owner or the handle is disposed.
template <class Owner, class Function>
engine::Ref<FrameCall> everyFrame(Owner* owner, Function function) {
    const auto call = engine::make<FrameCall>(engine::Callback<double>(owner, std::move(function)));
    engine::Clock::main().add(call.get());
    return call;
}

}  // namespace game
