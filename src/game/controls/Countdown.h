// Counts the seconds until a point in time. It always compares with the clock, so it still shows the correct
// time when the phone has slept.
//
//     countdown->on("change", this, &LanternView::showTime);
//     countdown->on("complete", this, &LanternView::onTimeUp);
//     countdown->on("over", this, &LanternView::requestLanterns);
//     countdown->start(reply.value["cd"].toInt());
#pragma once

#include "engine/time/Timer.h"
#include "game/utils/Basics.h"

namespace game {

/// It raises:
/// - "change" at the start and every second
/// - "complete" once, when the time is up
/// - "over" one second after "complete". If start() is called several times in a row with no time left,
///   "over" comes only after 10 seconds. So the client does not send a request every second.
/// Request new data from the server on "over", not on "complete", because the server's time can end up to one
/// second later. If the player can buy or claim something only until then, close its window, and every question
/// about it, on "complete".
class Countdown : public Object {
public:
    Countdown();

    /// Starts the countdown. If it is already running, the new time replaces the old one.
    void start(double seconds);
    void stop();
    bool isRunning() const { return timer->isRunning() && !isTimeUp; }
    /// The remaining seconds, or 0 if the countdown is not running.
    int secondsLeft() const;
    /// The remaining time, such as "01:05:09".
    std::string text() const;

private:
    void onSecond();

    double endTime = 0;
    Ref<Timer> timer;
    /// The time is up, but "over" has not been raised yet.
    bool isTimeUp = false;
    int secondsUntilOver = 1;
    /// How many times in a row start() was called with no time left.
    int emptyStartCount = 0;
};

}  // namespace game
