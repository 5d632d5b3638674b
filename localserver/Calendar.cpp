#include "localserver/Calendar.h"

#include <ctime>

#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int DAY = 24 * 60 * 60;
// Day 0 was a Thursday.
constexpr int FIRST_SUNDAY = 3;

int aheadOfGreenwich(std::time_t moment) {
    std::tm local{};
    localtime_r(&moment, &local);
    return static_cast<int>(local.tm_gmtoff);
}

}  // namespace

int secondsNow(const Server& server) {
    return static_cast<int>(RealTime::unixSeconds() + server.switches.clockShift);
}

int today(const Server& server) {
    const int now = secondsNow(server);
    return (now + aheadOfGreenwich(now)) / DAY;
}

bool isSunday(const Server& server) {
    return today(server) % 7 == FIRST_SUNDAY;
}

int endOfDay(int day) {
    const int last = (day + 1) * DAY - 1;
    return last - aheadOfGreenwich(last);
}

}  // namespace localserver
