#include "localserver/Calendar.h"

#include <ctime>

#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int SECONDS_PER_DAY = 24 * 60 * 60;
constexpr int SUNDAY = 6;
constexpr int DAY_START_SECONDS = 4 * 60 * 60;

int utcOffsetSeconds(std::time_t moment) {
    std::tm local{};
    localtime_r(&moment, &local);
    return static_cast<int>(local.tm_gmtoff);
}

int dayOf(int moment) {
    return (moment + utcOffsetSeconds(moment)) / SECONDS_PER_DAY;
}

}  // namespace

int secondsNow(const Server& server) {
    return static_cast<int>(RealTime::unixSeconds() + server.switches.clockShiftSeconds);
}

int today(const Server& server) {
    return dayOf(secondsNow(server));
}

// Day 0, the 1st of January 1970, was a Thursday.
int weekdayOf(int day) {
    return (day + 3) % 7;
}

bool isSunday(const Server& server) {
    return weekdayOf(today(server)) == SUNDAY;
}

int endOfDay(int day) {
    const int lastSecond = (day + 1) * SECONDS_PER_DAY - 1;
    return lastSecond - utcOffsetSeconds(lastSecond);
}

int dayStartingAtFour(const Server& server) {
    return dayOf(secondsNow(server) - DAY_START_SECONDS);
}

int weekStartingAtFour(const Server& server) {
    return (dayStartingAtFour(server) - weekdayOf(dayStartingAtFour(server))) / 7;
}

int secondsToNextWeekAtFour(const Server& server) {
    const int sunday = dayStartingAtFour(server) + SUNDAY - weekdayOf(dayStartingAtFour(server));
    return endOfDay(sunday) + 1 + DAY_START_SECONDS - secondsNow(server);
}

}  // namespace localserver
