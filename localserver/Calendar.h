// The server's date. It follows the switch that shifts its clock.
#pragma once

namespace localserver {

class Server;

/// Since 1970.
int secondsNow(const Server& server);
/// The number of the local day; it grows by one each midnight.
int today(const Server& server);
/// 0 is Monday.
int weekdayOf(int day);
bool isSunday(const Server& server);
/// The last second of a day, since 1970.
int endOfDay(int day);

/// The great events count days that begin at four in the morning, and weeks that begin with Monday's.
int eventDay(const Server& server);
int eventWeek(const Server& server);
int secondsToNextEventWeek(const Server& server);

}  // namespace localserver
