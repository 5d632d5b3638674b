// Sends all requests to the game server. Gives each request a number, and passes each reply to the object
// that sent the request.
#pragma once

#include "game/net/Command.h"
#include "game/utils/Basics.h"

namespace game {

class Response;

class SocketManager {
public:
    /// Receives the value of a message, which is none if the request failed, and then the data that was sent
    /// with the request. The last argument is false if the request failed. If it is true and the value is none,
    /// the server has sent an empty message.
    using MessageHandler = Callback<const Value&, const Value&, bool>;

    /// Registers a receiver for the pushes with this command. If there are several, the oldest one that still
    /// exists gets every push.
    static void registerCallback(Command command, MessageHandler handler);
    /// Removes those receivers of these pushes that belong to `owner`.
    static void removeCallback(Command command, const Object* owner);

    /// Sends a request. `sender` receives the reply, or none if there is no reply within 20 seconds. Without
    /// a sender, the reply is treated like a push. If `coversScreen` is true, the screen is covered until the
    /// request has ended. While the player signs in again after a lost connection, only the requests of the
    /// sign-in are sent, and all others wait.
    static void sendMessage(Command command, Value data, MessageHandler sender = {},
                            bool coversScreen = false);
    /// Returns the data of the last request with this command, or `{a1: "1"}` if there was none.
    static Value lastRequest(Command command);
    /// Returns whether a request of `sender` with this command still waits for its reply.
    static bool isWaiting(Command command, const Object* sender);

    /// Begins to store pushes about the player, his battle and the chat for features that are not loaded yet.
    /// Deletes the pushes that were stored before. Call this when the player's record has arrived, because it
    /// contains their changes.
    static void storePushes();
    /// Passes on the stored pushes in their order, and stops storing. Call this when all features are loaded.
    static void deliverStoredPushes();

    /// Passes a message from the server to its receiver.
    static void callback(const Response& response);
    /// Call this when a connection has been made. Removes the cover of beginReconnection(), and resets the
    /// heartbeat.
    static void onConnect();
    /// Call this when the connection is lost. Every waiting request receives none as its reply, and the
    /// heartbeat stops.
    static void failPendingRequests();

    /// Starts the heartbeat, which ends when the connection is closed. See Heartbeat::start().
    static void startHeartbeat();
    /// Covers the screen until a new connection has been made, or until endReconnection().
    static void beginReconnection();
    /// Removes the cover of beginReconnection(), because the game no longer tries to connect.
    static void endReconnection();

    /// Returns whether the connection is closed, or probably dead because the server has not answered the last
    /// heartbeats.
    static bool isConnectionDead();
    /// The number of heartbeats that were sent since the last answer. See Heartbeat::start().
    static int _isHearBeat;
    /// The player's account and the key that proves who he is. The login sets both.
    static std::string _p_uid;
    static std::string _token;
};

}  // namespace game
