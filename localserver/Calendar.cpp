#include "localserver/Calendar.h"

#include <algorithm>
#include <ctime>
#include <ranges>

#include "localserver/Server.h"

namespace localserver {

namespace {

constexpr int SECONDS_PER_DAY = 24 * 60 * 60;
constexpr int SUNDAY = 6;
constexpr int DAY_START_MINUTE = 4 * 60;

int utcOffsetSeconds(std::time_t moment) {
    std::tm local{};
    localtime_r(&moment, &local);
    return static_cast<int>(local.tm_gmtoff);
}

// Returns the number of seconds that the clocks of this time zone show since the 1st of January 1970. Summer
// time makes them skip an hour, and repeat it later.
int localSeconds(int moment) {
    return moment + utcOffsetSeconds(moment);
}

}  // namespace

int secondsNow(const Server& server) {
    return static_cast<int>(RealTime::unixSeconds() + server.switches.clockShiftSeconds);
}

int secondsUntil(const Server& server, int moment, int maxSeconds) {
    const int secondsLeft = moment - secondsNow(server);
    return secondsLeft > 0 && secondsLeft <= maxSeconds ? secondsLeft : 0;
}

int today(const Server& server) {
    return localSeconds(secondsNow(server)) / SECONDS_PER_DAY;
}

int secondOfDay(const Server& server) {
    return localSeconds(secondsNow(server)) % SECONDS_PER_DAY;
}

// Day 0, the 1st of January 1970, was a Thursday.
int weekdayOf(int day) {
    return (day + 3) % 7;
}

bool isSunday(const Server& server) {
    return weekdayOf(today(server)) == SUNDAY;
}

int momentAt(int day, int minuteOfDay) {
    const int wanted = day * SECONDS_PER_DAY + minuteOfDay * 60;
    // All time zones differ from UTC by less than a day.
    const auto moments = std::views::iota(wanted - SECONDS_PER_DAY, wanted + SECONDS_PER_DAY);
    return *std::ranges::partition_point(moments,
                                         [wanted](int moment) { return localSeconds(moment) < wanted; });
}

int endOfDay(int day) {
    return momentAt(day + 1, 0) - 1;
}

int dayStartingAtFour(const Server& server) {
    return today(server) - (secondOfDay(server) < DAY_START_MINUTE * 60 ? 1 : 0);
}

int weekStartingAtFour(const Server& server) {
    return (dayStartingAtFour(server) - weekdayOf(dayStartingAtFour(server))) / 7;
}

int secondsToNextWeekAtFour(const Server& server) {
    const int sunday = dayStartingAtFour(server) + SUNDAY - weekdayOf(dayStartingAtFour(server));
    return momentAt(sunday + 1, DAY_START_MINUTE) - secondsNow(server);
}

}  // namespace localserver
