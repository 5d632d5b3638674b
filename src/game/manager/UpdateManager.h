// The game's clock: what moves, waits or counts down in a screen hangs on it.
//
//     UpdateManager::instance().addTimerHandler(this, &MineView::onSecond);
#pragma once

#include "engine/time/Clock.h"
#include "engine/time/Timer.h"

namespace game {

class UpdateManager : public engine::Clock {
public:
    static UpdateManager& instance();

    /// From now on it advances with the frames, and calls its handlers every second of real time.
    void startUpdate();
    void stopUpdate();

    /// Calls once, when so many seconds of frame time have passed. remove() takes the call back.
    template <class Owner, class Function>
    engine::Ref<engine::DelayedCall> delayCall(double seconds, Owner* owner, Function function) {
        auto call =
            engine::make<engine::DelayedCall>(seconds, engine::Callback<>(owner, std::move(function)));
        add(call.get());
        return call;
    }

    /// Called every second, the latest handler first. The same owner and method twice is one handler.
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
        bool removed = false;
    };

    void addHandler(engine::Callback<> callback);
    void removeHandler(const engine::Callback<>& callback);
    void onSecond();

    std::vector<std::shared_ptr<Handler>> handlers;
    engine::Ref<engine::Timer> second = engine::make<engine::Timer>(1000, this, &UpdateManager::onSecond);
};

}  // namespace game
