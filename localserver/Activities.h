// The events that the activities window lists. A feature offers its own in one line, and asks the calendar
// that it gets whether they run:
//
//     const Season season = offerActivity(server, {.type = 25, .firstDay = 2, .days = 3, .daysAfter = 1});
//     if (!season.isRunning())
//         return result(0, "活动已经结束");
//
// A wish in the chat, "/event 25", starts any of them today.
#pragma once

#include "localserver/player/Gifts.h"

namespace localserver {

class Season;
class Server;

struct Activity {
    int type;
    std::string description = {};
    /// The rows of its table, for an event without a page of its own.
    Value rewards = Value::array();
    /// Without it, for everybody.
    std::function<bool(Player&)> isFor = {};
    /// It begins every week on this day, of which Monday is 0, and runs for so many.
    int firstDay = 0;
    int days = 7;
    /// Its page stays for so long after the end, for what can only be done then.
    int daysAfter = 0;
    /// After the end it is only there for those who still have something to fetch. Without it, for everybody.
    std::function<bool(const Season&, Player&)> isOwed = {};
    /// Under which name Season::of() keeps its record, if it needs one.
    std::string record = {};
    /// What the player has earned in a season and not claimed by its end. It is asked once, with that season.
    std::function<Unclaimed(const Season&, Player&)> unclaimed = {};
};

/// When an activity runs, by the server's clock. All times are seconds since 1970.
class Season {
public:
    Season(Server& server, const Activity& activity);

    bool isRunning() const;
    /// It has ended, and its page is still there.
    bool isOver() const;
    bool isListed() const { return isRunning() || isOver(); }

    /// Of the season that is on, or was on last.
    int start() const;
    int end() const;
    /// The number of its first day, as today() counts.
    int firstDay() const;
    /// In days.
    int length() const;
    /// Until the end, or after it until the page goes.
    int secondsLeft() const;

    /// Like Player::own(), but empty again with each season. First he is paid what he hasn't claimed of the last.
    Value of(Player& player) const;

private:
    /// One that is gone, of which only what it has left in a record is known.
    Season ended(int firstDay) const;

    Server& server;
    std::shared_ptr<const Activity> activity;
    int endedFirstDay = 0, endedLength = 0;
};

Season offerActivity(Server& server, Activity activity);
/// Begins one today, whatever the calendar says.
void wishForActivity(Server& server, int type);

}  // namespace localserver
