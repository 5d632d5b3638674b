#include "game/net/Heartbeat.h"

#include <algorithm>

#include "engine/core/Conversions.h"
#include "game/manager/DataManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/records/common/UserData.h"
#include "game/utils/Hooks.h"

namespace game {

namespace {

// After this many beats without an answer, the screen is covered (only during a battle), or the connection
// counts as lost.
constexpr int BEATS_UNTIL_COVERED = 2, BEATS_UNTIL_LOST = 5;
// If the answers have paused for longer, the device has slept, and perhaps a new day has begun.
constexpr double MAX_PAUSE_MILLISECONDS = 60 * 60 * 1000;

// Returns whether a new day has begun for the server, either at midnight or at four in the morning. Returns
// false if the time has changed by many hours, because then only the server's clock was set. But one hour can
// be missing, because summer time has begun.
bool hasDayBegun(const std::string& before, const std::string& now) {
    const auto isBetween = [](const std::string& time, const char* from, const char* to) {
        return time >= from && time < to;
    };
    return (isBetween(before, "23:00", "24:00") && isBetween(now, "00:00", "02:00")) ||
           (isBetween(before, "02:00", "04:00") && isBetween(now, "04:00", "05:00"));
}

bool hasHourBegun(const std::string& before, const std::string& now) {
    if (before.empty() || now.empty())
        return false;
    const auto hoursPassed = (leadingInteger(now) - leadingInteger(before) + 24) % 24;
    return hoursPassed == 1 || hoursPassed == 2;
}

}  // namespace

void Heartbeat::start() {
    SocketManager::_isHearBeat = 0;
    if (!timer) {
        timer = make<Timer>(0, this, &Heartbeat::sendBeat);
        SocketManager::registerCallback(LoginCmd::HEARTBEAT, {this, &Heartbeat::onAnswer});
    }
    // Set the delay at every start, because another player can have signed in.
    timer->reset();
    timer->setDelay(std::max(1, DataManager::userData->heart_time) * 1000.0);
    timer->start();
    sendBeat();
}

void Heartbeat::onConnect() {
    SocketManager::_isHearBeat = 0;
}

void Heartbeat::onClose() {
    isOverdue_ = false;
    if (timer)
        timer->stop();
}

void Heartbeat::sendBeat() {
    // start() may be called when the connection has just been closed. Nothing more has to be done then.
    if (!SocketConnection::instance().isConnected())
        return;
    SocketManager::sendMessage(LoginCmd::HEARTBEAT, "ping");
    const int unansweredBeats = ++SocketManager::_isHearBeat;
    if (unansweredBeats >= BEATS_UNTIL_LOST)
        return SocketConnection::instance().disconnect();
    if (unansweredBeats == BEATS_UNTIL_COVERED && hooks().isInBattle()) {
        isOverdue_ = true;
        dispatch("change");
    }
}

// The server answers with a text such as "ok|13:05".
void Heartbeat::onAnswer(const Value& value) {
    SocketManager::_isHearBeat = 0;
    isOverdue_ = false;
    if (value.isText()) {
        const std::string& text = value.text();
        const std::size_t start = text.find('|');
        const std::string before = std::exchange(
            timeOfDay,
            start == std::string::npos ? "" : text.substr(start + 1, text.find('|', start + 1) - start - 1));
        const double lastAnswerTime = std::exchange(answerTime, RealTime::now());
        const bool hasSlept = !before.empty() && answerTime - lastAnswerTime > MAX_PAUSE_MILLISECONDS;
        isDayEventPending |= hasSlept || hasDayBegun(before, timeOfDay);
        isHourEventPending |= hasSlept || hasHourBegun(before, timeOfDay);
    }
    if (!timeOfDay.empty())
        hooks().showServerTime(timeOfDay);
    // Wait until the battle has ended, because these events make the features send requests.
    if (hooks().isInBattle())
        return;
    if (std::exchange(isDayEventPending, false))
        gameEvents().dispatch("DayBegan");
    if (std::exchange(isHourEventPending, false))
        gameEvents().dispatch("HourBegan");
}

}  // namespace game
