// A small game server to play and to test against. It speaks the real protocol over loopback.
//
// It has no thread of its own: it works whenever the program's sockets and timers get their turn, so that a
// test on stepped clocks always sees the same.
#pragma once

#include <deque>
#include <optional>

#include "localserver/Handlers.h"
#include "localserver/Session.h"
#include "localserver/player/Players.h"
#include "localserver/web/WebServer.h"

namespace localserver {

/// What can go wrong with one request.
enum class Mishap {
    None,
    /// The line stalls for `lateBy` seconds: the reply and all that follows it come late, in order.
    Late,
    /// Done once, answered twice.
    Doubled,
    /// Not done, and answered with a refusal.
    Refused,
    /// Done, and its pushes come, but the reply never does.
    Lost,
    /// Done, but the line is cut before anything is said.
    Cut
};

/// What a test makes go wrong, or otherwise.
struct Switches {
    /// Minutes of the day, such as 12 * 60 + 30. The clock goes on from there.
    void setTimeOfDay(int minutes);
    double clockShift = 0;
    /// Activities that were wished for, by type, with the day on which they began.
    std::map<int, int> activityStarts;
    /// All activities run all the time, whatever their calendar says.
    bool allActivities = false;
    /// A race for diamonds is held until this second, whatever the hour.
    int raceUntil = 0;
    /// Whoever comes new has played for weeks: rich, high enough for every house, past the tutorial.
    bool seasoned = false;
    /// Befalls the next request; heartbeats are spared.
    Mishap next = Mishap::None;
    /// Asked for each request while `next` is None.
    std::function<Mishap(int dest, int cmd)> mishapOf;
    double lateBy = 2;
    Mishap takeMishap(int dest, int cmd);
    /// Changes what players are told unasked before it leaves.
    std::function<Value(int dest, int cmd, const Value& news)> changeNews;
    /// The next request is refused with these words.
    std::string refuseNext;
    /// The next reply has this status, and no value.
    int statusNext = 0;
    /// What the web login says: 0 refused, 1 has no character yet, 2 may enter, 3 banned; unset, the truth.
    std::optional<int> loginStatus;
    /// The web login turns everybody away with these words.
    std::string refuseLogin;
    /// "1:0" offers a newer version of the game, "1:1" demands it.
    std::string newVersion = "0:0";
    /// Takes everything and says nothing.
    bool silent = false;
    bool compressed = false;
    /// Every turn sends a few bytes only.
    bool split = false;
};

class Server : public Object {
public:
    struct Options {
        int port = 0;
        int webPort = 0;
        std::string file = ":memory:";
        /// Others chat and win things around the players.
        bool lively = false;
        /// Requests are kept for tests to look at.
        bool keepsHistory = true;
    };
    Server() : Server(Options()) {}
    explicit Server(const Options& options);

    int port() const { return doorPort; }
    bool isLively() const { return lively; }

    /// Where features enter what they answer: server.on(dest, cmd, handler).
    Handlers on;
    WebServer web;
    Players players;
    Switches switches;

    /// Calls `function` every so many seconds, for the life around the players.
    template <class Function>
    void every(double seconds, Function function) {
        timers.push_back(make<Timer>(seconds * 1000, this, std::move(function)));
        timers.back()->start();
    }

    /// Minutes since midnight.
    int minutesOfDay() const;
    /// "13:05"
    std::string timeOfDay() const;

    /// Tells everybody who plays.
    void pushAll(int dest, int cmd, const Value& value);
    void sendAll(const Bytes& bytes);
    void dropConnections();
    /// While it is closed nobody gets in, and who was in is out. The web goes on.
    void setOpen(bool open);

    struct Received {
        int dest;
        int cmd;
        Value data;
    };
    /// The last requests, newest last; heartbeats are left out.
    const std::deque<Received>& received() const { return history; }
    /// The data of the last request of this kind; none when there was none.
    Value lastRequest(int dest, int cmd) const;

protected:
    void onDispose() override;

private:
    friend class Session;
    void onAccept(Event& event);
    Value handle(Session& session, int dest, int cmd, const Value& request, int& status);
    Value verify(Session& session, const Value& request);
    void remember(int dest, int cmd, const Value& request);

    const bool lively;
    const bool keepsHistory;
    Ref<TcpListener> door;
    int doorPort = 0;
    std::vector<Ref<Session>> sessions;
    std::vector<Ref<Timer>> timers;
    std::deque<Received> history;
};

/// Enters the answers of all features.
void addFeatures(Server& server);

}  // namespace localserver
