#include "game/controls/Countdown.h"

#include <cmath>
#include <cstdio>

namespace game {

Countdown::Countdown() : timer(make<Timer>(1000, this, &Countdown::onSecond)) {
}

void Countdown::start(double seconds) {
    end = RealTime::now() + std::max(0.0, seconds) * 1000;
    timer->reset();
    timer->start();
    dispatch("change");
}

void Countdown::stop() {
    timer->stop();
}

int Countdown::secondsLeft() const {
    // A timer may fire a little before its second is over.
    return isRunning() ? static_cast<int>(std::max(0.0, std::round((end - RealTime::now()) / 1000))) : 0;
}

std::string Countdown::text() const {
    return clockText(secondsLeft());
}

void Countdown::onSecond() {
    const Ref<Countdown> held(this);
    const bool isOver = secondsLeft() == 0;
    if (isOver)
        stop();
    dispatch("change");
    if (isOver)
        dispatch("complete");
}

void Countdown::onDispose() {
    timer->dispose();
    Object::onDispose();
}

std::string clockText(int seconds) {
    char written[32];
    std::snprintf(written, sizeof written, "%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
    return written;
}

}  // namespace game
