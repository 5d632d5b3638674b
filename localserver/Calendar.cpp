#include "localserver/Calendar.h"

#include <ctime>

#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int DAY = 24 * 60 * 60;
constexpr int SUNDAY = 6;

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

// Day 0 was a Thursday.
int weekdayOf(int day) {
    return (day + 3) % 7;
}

bool isSunday(const Server& server) {
    return weekdayOf(today(server)) == SUNDAY;
}

int endOfDay(int day) {
    const int last = (day + 1) * DAY - 1;
    return last - aheadOfGreenwich(last);
}

}  // namespace localserver
