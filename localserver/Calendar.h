// The server's date and time. Switches::clockShiftSeconds changes them for tests and chat commands.
#pragma once

namespace localserver {

class Server;

/// Returns the current time, in seconds since 1970.
int secondsNow(const Server& server);
/// Returns the seconds until a saved moment, or 0 if it has passed. The moment also counts as passed if more
/// than `maxSeconds` are left, because then the computer's clock was set back after the moment was saved.
int secondsUntil(const Server& server, int moment, int maxSeconds);
/// Returns the number of the current day in local time. The number grows by one at midnight.
int today(const Server& server);
/// Returns the time of day as clocks show it, in seconds: 3600 at one o'clock. On a day on which summer time
/// begins or ends, this is not the number of seconds since midnight.
int secondOfDay(const Server& server);
/// Returns the weekday of a day number: 0 is Monday, 6 is Sunday.
int weekdayOf(int day);
bool isSunday(const Server& server);
/// Returns the moment when clocks show a time of day, in seconds since 1970. `minuteOfDay` is 60 at one
/// o'clock, and 25 * 60 at one o'clock on the next day.
int momentAt(int day, int minuteOfDay);
/// Returns the last second of a day, in seconds since 1970.
int endOfDay(int day);

/// These functions are for features whose day begins at four in the morning, such as dungeons. Their week
/// begins on Monday at four.
int dayStartingAtFour(const Server& server);
int weekStartingAtFour(const Server& server);
int secondsToNextWeekAtFour(const Server& server);

}  // namespace localserver
