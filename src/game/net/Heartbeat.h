// Notices that the connection to the server is dead although nobody closed it: sends a message (a "beat")
// every few seconds, and the server answers each one with its time of day.
#pragma once

#include "engine/time/Timer.h"

namespace game {

/// Raises "change" when isOverdue() becomes true. Also raises these events on gameEvents(), and both of them
/// after a long sleep of the device:
/// - "DayBegan": a new day has begun for the server, which renews some things at midnight and others at four
///   in the morning. So data on the screen may be out of date.
/// - "HourBegan": a new hour has begun. Some features open and close at a full hour.
class Heartbeat : public engine::Object {
public:
    /// Sends beats until the connection is closed. Closes the connection itself if the server no longer
    /// answers. Call this when the player has entered the game: before that, a server may refuse beats.
    void start();
    void onConnect();
    void onClose();

    /// Returns whether a second beat was sent during a battle, because the first one got no answer. The
    /// player must then be told that the game is waiting.
    bool isOverdue() const { return isOverdue_; }

private:
    void sendBeat();
    void onAnswer(const engine::Value& value);

    engine::Ref<engine::Timer> timer;
    std::string timeOfDay;
    /// When the server last told its time of day, in milliseconds of RealTime::now().
    double answerTime = 0;
    bool isDayEventPending = false, isHourEventPending = false;
    bool isOverdue_ = false;
};

}  // namespace game
