// The connection to one client. A session reads requests from the received bytes, and sends replies and
// pushes.
#pragma once

#include "engine/io/TcpClient.h"
#include "engine/time/Timer.h"
#include "game/net/FrameReader.h"
#include "localserver/player/Player.h"

namespace game {
struct Request;
class Response;
}  // namespace game

namespace localserver {

class Server;

class Session : public Object {
public:
    Session(Server& server, Ref<TcpClient> connection);

    /// Signs this player in. If he is signed in on another connection, that client is informed, and its
    /// connection is closed.
    void setPlayer(const Ref<Player>& player);
    Player* player() const { return player_.get(); }

    void push(game::Command command, Value value);
    /// Sends these bytes unchanged, so that tests can also send invalid data. Closes the connection if too
    /// many bytes wait for the client.
    void send(const Bytes& bytes);

protected:
    void onDispose() override;

private:
    void onData();
    void onClose();
    void onSilence();
    void answerWaitingRequests();
    void answerRequest(const game::Request& request);
    void send(const game::Response& response);
    void flush();

    Server& server;
    Ref<TcpClient> connection;
    game::FrameReader frameReader;
    Ref<Player> player_;
    // Pushes that wait until the reply to the present request has been sent.
    std::vector<game::Response> pushesAfterReply;
    bool isAnswering = false;
    Bytes unsentBytes;
    /// Nothing is sent before this time, which RealTime::now() measures in milliseconds.
    double delayedUntil = 0;
    Ref<Timer> sendTimer;
    // Answers the next requests that have already arrived.
    Ref<Timer> nextRequestsTimer;
    /// Closes the connection if the client does not sign in.
    Ref<Timer> signInTimeout;
    /// Closes the connection if the client has sent heartbeats, and then nothing for a long time.
    Ref<Timer> silenceTimer;
    bool isClosedByClient = false;
};

}  // namespace localserver
