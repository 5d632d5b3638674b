// One client on the line: cuts what it sends into requests, and sends back what the handlers say.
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

    /// From now on this client speaks for this player; another client that did so before is cut off.
    void setPlayer(const Ref<Player>& player);
    Player* player() const { return playing.get(); }

    void push(int dest, int cmd, Value value);
    /// Bytes as they are, for a test that wants to send nonsense.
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
    // What was said while a handler was at work; it follows the reply.
    std::vector<game::Response> afterReply;
    bool answering = false;
    Bytes outgoing;
    double stalledUntil = 0;
    Ref<Timer> turn;
    // Goes on with what the line has asked for.
    Ref<Timer> nextShare;
    Ref<Timer> patience;
    bool isLineOver = false;
};

}  // namespace localserver
