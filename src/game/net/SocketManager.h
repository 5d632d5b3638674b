// Numbers the requests, and brings every reply to who asked.
#pragma once

#include "game/base/Basics.h"

namespace game {

class Response;

class SocketManager {
public:
    /// Hears the value of a message (none when the request failed), and the data that the request went out
    /// with.
    using Answer = Callback<const Value&, const Value&>;

    /// Pushes of this service and command go to the first one registered, as long as it lives.
    static void registerCallback(int dest, int cmd, Answer answer);
    /// Removes only what `owner` registered.
    static void removeCallback(int dest, int cmd, const Object* owner);

    /// Sends a request. Its reply goes to `sender`, or like a push when there is none.
    /// A request that can't be sent, or stays unanswered for 20 seconds, is answered with none.
    /// `covers`: the screen is covered until then.
    static void sendMessage(int dest, int cmd, Value data, Answer sender = {}, bool covers = false);
    /// What the last request of this kind went out with.
    static Value lastRequest(int dest, int cmd);
    /// Whether a request of `sender` is on its way.
    static bool isWaiting(int dest, int cmd, const Object* sender);

    /// Until the city stands nobody hears the news of the player. From now on they are kept; what was kept of an
    /// earlier entry is in his record already.
    static void keepNews();
    /// Everybody is there: they hear what was kept, in its order.
    static void tellKeptNews();

    /// Routes what came from the server.
    static void callback(const Response& response);
    /// The connection is there: the screen is uncovered, the beats start anew.
    static void onConnect();
    /// The connection is gone: whoever waits for a reply gets none.
    static void failPending();

    /// Sends heartbeats until the line is closed. Before the player is in the game a server need not answer them.
    static void startHeartbeat(bool isInGame = true);
    /// Clears the screen before a new connection is made, and covers it until that is there.
    static void reConnectAction();
    /// Reconnecting was given up: uncovers the screen.
    static void endReconnection();

    /// Heartbeats in a row without an answer. Five are a lost connection.
    static int _isHearBeat;
    /// Who the player is, for the server; written by the login.
    static std::string _p_uid;
    static std::string _token;
};

}  // namespace game
