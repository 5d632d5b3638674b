#include "game/net/Heartbeat.h"

#include <algorithm>

#include "engine/core/Conversions.h"
#include "game/base/Hooks.h"
#include "game/manager/DataManager.h"
#include "game/net/SocketConnection.h"
#include "game/net/SocketManager.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/records/common/UserData.h"

namespace game {

namespace {

constexpr int BEATS_UNTIL_COVERED = 2, BEATS_UNTIL_LOST = 5;

// Some things are granted anew at midnight, others at four in the morning. No hour passes between two beats: a clock
// that was set tells of neither.
bool hasDayBegun(const std::string& before, const std::string& now) {
    const auto isBetween = [](const std::string& time, const char* from, const char* to) {
        return time >= from && time < to;
    };
    return (isBetween(before, "23:00", "24:00") && isBetween(now, "00:00", "01:00")) ||
           (isBetween(before, "03:00", "04:00") && isBetween(now, "04:00", "05:00"));
}

bool hasHourBegun(const std::string& before, const std::string& now) {
    return !before.empty() && !now.empty() && leadingInteger(now) == (leadingInteger(before) + 1) % 24;
}

}  // namespace

void Heartbeat::start(bool isInGame) {
    SocketManager::_isHearBeat = 0;
    isAnswerDue |= isInGame;
    if (!timer) {
        timer = make<Timer>(0, this, &Heartbeat::beat);
        SocketManager::registerCallback(LoginCmd::DEST, LoginCmd::HEARTBEAT, {this, &Heartbeat::onAnswer});
    }
    // It begins before the player's record has named its pace.
    timer->reset();
    timer->setDelay(std::max(1, DataManager::userData->heart_time) * 1000.0);
    timer->start();
    beat();
}

void Heartbeat::onConnect() {
    SocketManager::_isHearBeat = 0;
    isAnswerDue = false;
}

void Heartbeat::onClose() {
    overdue = false;
    if (timer)
        timer->stop();
}

void Heartbeat::beat() {
    // A line that was closed just before the start has been reported already.
    if (!SocketConnection::instance().isConnected())
        return;
    SocketManager::sendMessage(LoginCmd::DEST, LoginCmd::HEARTBEAT, "ping");
    const int missed = ++SocketManager::_isHearBeat;
    if (missed >= BEATS_UNTIL_LOST && isAnswerDue)
        return SocketConnection::instance().disconnect();
    if (missed == BEATS_UNTIL_COVERED && hooks().isInBattle()) {
        overdue = true;
        dispatch("change");
    }
}

// "server|13:05"
void Heartbeat::onAnswer(const Value& value) {
    SocketManager::_isHearBeat = 0;
    overdue = false;
    isAnswerDue |= !value.isNone();
    if (value.isText()) {
        const std::string& text = value.text();
        const std::size_t start = text.find('|');
        const std::string before = std::exchange(
            timeOfDay,
            start == std::string::npos ? "" : text.substr(start + 1, text.find('|', start + 1) - start - 1));
        isDayNew |= hasDayBegun(before, timeOfDay);
        isHourNew |= hasHourBegun(before, timeOfDay);
    }
    if (!timeOfDay.empty())
        hooks().serverTime(timeOfDay);
    // Nobody asks for anything over a battle.
    if (hooks().isInBattle())
        return;
    if (std::exchange(isDayNew, false))
        gameEvents().dispatch("DayBegan");
    if (std::exchange(isHourNew, false))
        gameEvents().dispatch("HourBegan");
}

}  // namespace game
