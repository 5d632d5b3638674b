// A second player with a connection of his own. He has no screen, because a program can have only one.
#pragma once

#include "engine/core/Event.h"
#include "engine/io/TcpClient.h"
#include "game/base/Basics.h"
#include "game/net/FrameReader.h"
#include "game/net/Request.h"
#include "game/net/Response.h"
#include "game/net/cmd/LoginCmd.h"
#include "localserver/Server.h"

namespace game {

class OtherPlayer : public Object {
public:
    OtherPlayer(localserver::Server& server, std::string account, std::string name)
        : server(server), account(std::move(account)), name(std::move(name)) {
        line->on("connect", this, [this] {
            signIn();
            isIn = true;
        });
        line->on("data", this, &OtherPlayer::onData);
    }

    void connect() {
        frames.clear();
        isIn = false;
        line->connect("127.0.0.1", server.port());
    }
    void leave() { line->dispose(); }

    void send(int dest, int cmd, const Value& data = Value::object()) {
        line->write(Request{.dest = dest, .cmd = cmd, .sn = ++sent, .value = data}.toFrame());
    }
    /// Returns whether the player is in the city and has a reply to each of his requests.
    bool isAnswered() const { return isIn && answered == sent; }
    localserver::Player& player() const { return *server.players.of(account); }

    Value lastReply;

protected:
    virtual void signIn() {
        send(LoginCmd::DEST, LoginCmd::VERIFY_SOCKET,
             Value::object({{"p_uid", account}, {"token", server.players.signIn(account)}}));
        send(LoginCmd::DEST, LoginCmd::CREATE_CHARACTER, Value::object({{"userName", name}, {"sex_id", 0}}));
        send(LoginCmd::DEST, LoginCmd::ENTER_GAME);
    }
    /// Called for everything that the server sends to this player: pushes and replies.
    virtual void hear(const Response&) {}
    void onDispose() override {
        leave();
        Object::onDispose();
    }

private:
    void onData() {
        frames.append(line->read());
        for (std::string fault; frames.next() == FrameReader::Found::Message;) {
            const Response said = Response::fromByteArray(frames.body(), fault);
            if (said.sn != 0) {
                answered = said.sn;
                lastReply = said.value;
            }
            hear(said);
        }
    }

    localserver::Server& server;
    const std::string account, name;
    const Ref<TcpClient> line = make<TcpClient>();
    FrameReader frames{FrameReader::From::Server};
    int sent = 0, answered = 0;
    bool isIn = false;
};

}  // namespace game
