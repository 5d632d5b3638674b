// Calls functions every second, for example to count down on the screen. It is also a clock that advances
// with every frame.
//
//     UpdateManager::instance().addTimerHandler(this, &LanternView::onSecond);
#pragma once

#include "engine/time/Clock.h"
#include "engine/time/Timer.h"

namespace game {

class UpdateManager : public engine::Clock {
public:
    static UpdateManager& instance();

    /// Starts the clock: it advances with every frame, and calls its handlers every second of real time.
    void startUpdate();
    void stopUpdate();

    /// Calls `function` once, after this many seconds of frame time. Call remove() with the returned object
    /// to prevent the call.
    template <class Owner, class Function>
    engine::Ref<engine::DelayedCall> delayCall(double seconds, Owner* owner, Function function) {
        auto call =
            engine::make<engine::DelayedCall>(seconds, engine::Callback<>(owner, std::move(function)));
        add(call.get());
        return call;
    }

    /// Calls `function` every second. Handlers that were added last are called first. Adding the same
    /// function of the same owner again has no effect.
    template <class Owner, class Function>
    void addTimerHandler(Owner* owner, Function function) {
        addHandler({owner, std::move(function)});
    }
    template <class Owner, class Function>
    void removeTimerHandler(Owner* owner, Function function) {
        removeHandler({owner, std::move(function)});
    }

private:
    struct Handler {
        engine::Callback<> callback;
        bool isRemoved = false;
    };

    void addHandler(engine::Callback<> callback);
    void removeHandler(const engine::Callback<>& callback);
    void onSecond();

    std::vector<std::shared_ptr<Handler>> handlers;
    engine::Ref<engine::Timer> secondTimer =
        engine::make<engine::Timer>(1000, this, &UpdateManager::onSecond);
};

}  // namespace game
