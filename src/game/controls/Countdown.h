// Counts the seconds down to a moment. It reckons from that moment, and so is right when a phone wakes up.
//
//     free->on("change", this, &DrawView::showTime);
//     free->on("complete", this, &DrawView::onFree);
//     free->on("over", this, &DrawView::ask);
//     free->start(reply.value["cd"].toInt());
#pragma once

#include "engine/time/Timer.h"
#include "game/base/Basics.h"

namespace game {

/// Raises "change" at the start and every second, "complete" once at 0, and "over" a second later: then the
/// server can be asked, also one that rounds its seconds down. While the server goes on to say that the time
/// is up, "over" comes with a pause.
class Countdown : public Object {
public:
    Countdown();

    /// Starting anew replaces the old time.
    void start(double seconds);
    void stop();
    bool isRunning() const { return timer->isRunning() && !isAtZero; }
    int secondsLeft() const;
    /// 01:05:09
    std::string text() const;

protected:
    void onDispose() override;

private:
    void onSecond();

    double end = 0;
    Ref<Timer> timer;
    /// At 0, waiting for "over".
    bool isAtZero = false;
    int secondsUntilOver = 1;
    /// How often in a row there was no time left to count.
    int startsAtZero = 0;
};

}  // namespace game
