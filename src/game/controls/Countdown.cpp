/*
 * Compares a one second timer with a fixed end time on the clock. onSecond() raises "change" until
 * no time is left, then "complete"; after that the timer keeps running only to count down the
 * pause before "over".
 */
#include "game/controls/Countdown.h"

#include <cmath>

#include "game/utils/StringTranslator.h"

namespace game {

namespace {

constexpr int RETRY_PAUSE_SECONDS = 10;

}  // namespace

Countdown::Countdown() : timer(adopt(make<Timer>(1000, this, &Countdown::onSecond))) {
}

void Countdown::start(double seconds) {
    isTimeUp = false;
    // Two starts in a row with 0 seconds make the count 2 and the pause 10; a start with time left
    // sets it back to 0.
    emptyStartCount = seconds > 0 ? 0 : emptyStartCount + 1;
    secondsUntilOver = emptyStartCount > 1 ? RETRY_PAUSE_SECONDS : 1;
    endTime = RealTime::now() + std::max(0.0, seconds) * 1000;
    timer->reset();
    timer->start();
    dispatch("change");
}

void Countdown::stop() {
    isTimeUp = false;
    timer->stop();
}

int Countdown::secondsLeft() const {
    // Round, because a timer may fire a little before its second is over.
    return isRunning() ? static_cast<int>(std::max(0.0, std::round((endTime - RealTime::now()) / 1000))) : 0;
}

std::string Countdown::text() const {
    return StringTranslator::formatTime(secondsLeft());
}

void Countdown::onSecond() {
    // A listener may drop the last reference to this object during a dispatch.
    const Ref<Countdown> keepAlive(this);
    if (isTimeUp) {
        if (--secondsUntilOver > 0)
            return;
        // Stopping comes first, so that a listener of "over" can call start() without being
        // stopped afterwards.
        stop();
        return dispatch("over");
    }
    isTimeUp = secondsLeft() == 0;
    // Copied because a listener of "change" may call start() or stop(), which reset isTimeUp.
    const bool isComplete = isTimeUp;
    dispatch("change");
    if (isComplete)
        dispatch("complete");
}

}  // namespace game
