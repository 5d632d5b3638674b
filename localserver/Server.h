// A small game server for playing and for tests. It uses the protocol of the real server, and only accepts
// connections from the same computer.
//
// The server has no thread of its own: it works whenever the program polls its sockets and timers. So a test
// that controls the time always gets the same result.
#pragma once

#include <deque>
#include <optional>

#include "localserver/Handlers.h"
#include "localserver/Session.h"
#include "localserver/player/Players.h"
#include "localserver/web/WebServer.h"

namespace localserver {

/// The faults that a test can cause in one request.
enum class RequestFault {
    None,
    /// The client receives nothing for Switches::delaySeconds. Then the pushes of this request, its reply,
    /// and everything that was sent later arrive, in this order.
    Late,
    /// The request is carried out once, but answered twice.
    Doubled,
    /// The request is not carried out, and its reply is a refusal.
    Refused,
    /// The request is carried out and its pushes arrive, but its reply never does.
    Lost,
    /// The request is carried out, but the connection is closed before the client receives anything.
    Cut
};

/// Settings that change what the server does. Tests, chat commands and the program's options set them.
struct Switches {
    /// Sets the server's clock to this minute of the day, for example 12 * 60 + 30. The clock goes on from
    /// there.
    void setTimeOfDay(int minutes);
    /// The server's clock is ahead of the real time by this number of seconds.
    double clockShiftSeconds = 0;
    /// The activities that were started by hand. The key is the type of the activity, the value the number of
    /// its first day.
    std::map<int, int> activityStarts;
    /// All activities run all the time, whatever their weekdays are.
    bool areAllActivitiesRunning = false;
    /// The end of an additional race for blue diamonds, in seconds since 1970. Before this time, there is a
    /// race also outside its usual hours.
    int diamondRaceEnd = 0;
    /// New players begin as if they had played for weeks: rich, at a higher level, and after the guide.
    bool areNewPlayersAdvanced = false;
    /// The fault in the next request. Heartbeats are not affected.
    RequestFault nextFault = RequestFault::None;
    /// If this is set, it chooses the fault for each request. It is not called for heartbeats, nor while
    /// `nextFault` is set.
    std::function<RequestFault(game::Command command)> faultOf;
    /// The delay that RequestFault::Late causes.
    double delaySeconds = 2;
    /// Returns the fault for this request, and sets `nextFault` to None.
    RequestFault takeFault(game::Command command);
    /// If this is set, clients receive the value that it returns instead of the value of the push.
    std::function<Value(game::Command command, const Value& value)> changePush;
    /// If this is not empty, the next request is not carried out, and its reply is a refusal with this
    /// message.
    std::string nextRefusal;
    /// If this is not 0, the next request is not carried out, and its reply has this status and no value.
    int nextStatus = 0;
    /// What the web login reports: 0 refuses the player, 1 means that he has no character yet, 2 that he can
    /// enter, and 3 that he is banned. If this is not set, the login reports the truth.
    std::optional<int> loginStatus;
    /// If this is not empty, the web login refuses everybody with this message.
    std::string loginRefusal;
    /// "1:0" offers a newer version of the game, "1:1" requires it, and "0:0" means that there is none.
    std::string newVersion = "0:0";
    /// The server carries out requests, but sends no replies and no pushes.
    bool isSilent = false;
    /// Replies and pushes are compressed.
    bool isCompressed = false;
    /// Replies and pushes are sent in pieces of a few bytes.
    bool isSplit = false;
};

class Server : public Object {
public:
    struct Options {
        /// The ports for game clients and for the web server. 0 means any free port.
        int port = 0;
        int webPort = 0;
        /// The players' file. ":memory:" saves nothing.
        std::string file = ":memory:";
        /// Simulated players act on their own: for example, they chat, send invitations and win rewards.
        bool hasActiveSimulatedPlayers = false;
        /// The last 1000 requests are kept, so that tests can look at them.
        bool keepsHistory = true;
    };
    Server() : Server(Options()) {}
    explicit Server(const Options& options);

    int port() const { return port_; }
    bool hasActiveSimulatedPlayers() const { return hasActiveSimulatedPlayers_; }

    /// The functions that answer the requests. Features register them with server.on(command, handler).
    Handlers on{*this};
    WebServer web;
    Players players;
    Switches switches;

    /// Calls `function` again and again, with this number of seconds between two calls.
    template <class Function>
    void callEvery(double seconds, Function function) {
        timers.push_back(make<Timer>(seconds * 1000, this, std::move(function)));
        timers.back()->start();
    }

    /// The minutes since midnight, by the server's clock.
    int minutesOfDay() const;
    /// The time by the server's clock, for example "13:05".
    std::string timeOfDay() const;

    /// Sends a push to all players who are online.
    void pushToAll(game::Command command, const Value& value);
    /// Sends these bytes unchanged to all clients, also to those that have not signed in.
    void sendBytesToAll(const Bytes& bytes);
    void dropConnections();
    /// Lets game clients connect, or stops that. Both disconnect all game clients first. The web server stays
    /// open.
    void setOpen(bool open);

    struct ReceivedRequest {
        game::Command command;
        Value data;
    };
    /// The last requests, with the newest at the end and without heartbeats. Empty if Options::keepsHistory
    /// is false.
    const std::deque<ReceivedRequest>& receivedRequests() const { return receivedRequests_; }
    /// Returns the data of the last request with this command, or none if there was no such request.
    Value lastRequest(game::Command command) const;

protected:
    void onDispose() override;

private:
    friend class Session;
    void onAccept(Event& event);
    /// Carries out or refuses a request, saves the players who have changed, and returns the value of the
    /// reply. `status` becomes the status of the reply if it is not a success.
    Value handleRequest(Session& session, game::Command command, const Value& request, int& status);
    /// Signs a player in, or returns a refusal, for example if his token is wrong.
    Value signIn(Session& session, const Value& request);
    void recordRequest(game::Command command, const Value& request);

    const bool hasActiveSimulatedPlayers_;
    const bool keepsHistory;
    Ref<TcpListener> listener;
    int port_ = 0;
    std::vector<Ref<Session>> sessions;
    std::vector<Ref<Timer>> timers;
    std::deque<ReceivedRequest> receivedRequests_;
};

/// Registers the handlers of all features.
void addFeatures(Server& server);

}  // namespace localserver
