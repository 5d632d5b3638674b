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
    Session(Server& server, Ref<TcpClient> line);

    /// Signs this player in. If he is signed in on another connection, that connection is closed.
    void setPlayer(const Ref<Player>& player);
    Player* player() const { return playing.get(); }

    void push(int dest, int cmd, Value value);
    /// Sends these bytes unchanged. Tests use it to send invalid data.
    void send(const Bytes& bytes);

protected:
    void onDispose() override;

private:
    void onData();
    void onClose();
    void answerSome();
    void answer(const game::Request& request);
    void send(const game::Response& response);
    void flush();

    Server& server;
    Ref<TcpClient> line;
    game::FrameReader frames;
    Ref<Player> playing;
    // The pushes that were sent while a handler was working. They follow its reply.
    std::vector<game::Response> afterReply;
    bool answering = false;
    Bytes outgoing;
    /// Nothing is sent before this time of RealTime::now(), in milliseconds.
    double stalledUntil = 0;
    Ref<Timer> turn;
    // Answers the next requests that have already arrived.
    Ref<Timer> nextShare;
    /// Closes the connection if the client does not sign in.
    Ref<Timer> patience;
    bool isLineOver = false;
};

}  // namespace localserver
