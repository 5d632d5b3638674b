// A second player with a connection of his own. He has no screen, because a program can have only one.
#pragma once

#include "engine/core/Event.h"
#include "engine/io/TcpClient.h"
#include "game/net/FrameReader.h"
#include "game/net/Request.h"
#include "game/net/Response.h"
#include "game/net/cmd/LoginCmd.h"
#include "game/utils/Basics.h"
#include "localserver/Server.h"

namespace game {

class OtherPlayer : public Object {
public:
    OtherPlayer(localserver::Server& server, std::string account, std::string name)
        : server(server), account(std::move(account)), name(std::move(name)) {
        connection->on("connect", this, [this] {
            signIn();
            isSignInSent = true;
        });
        connection->on("data", this, &OtherPlayer::onData);
    }

    void connect() {
        frames.clear();
        isSignInSent = false;
        connection->connect("127.0.0.1", server.port());
    }
    void leave() { connection->dispose(); }

    void send(Command command, const Value& data = Value::object()) {
        connection->write(Request{.command = command, .sn = ++lastRequestNumber, .value = data}.toFrame());
    }
    /// Returns whether the player is in the city and has a reply to each of his requests.
    bool hasAllReplies() const { return isSignInSent && lastReplyNumber == lastRequestNumber; }
    localserver::Player& player() const { return *server.players.findOrCreate(account); }

    Value lastReply;

protected:
    virtual void signIn() {
        send(LoginCmd::VERIFY_SOCKET, {{"p_uid", account}, {"token", server.players.createToken(account)}});
        send(LoginCmd::CREATE_CHARACTER, {{"userName", name}, {"sex_id", 0}});
        send(LoginCmd::ENTER_GAME);
    }
    /// Called for everything that the server sends to this player: pushes and replies.
    virtual void onResponse(const Response&) {}
    void onDispose() override {
        leave();
        Object::onDispose();
    }

private:
    void onData() {
        frames.append(connection->read());
        for (std::string error; frames.next() == FrameReader::Result::Message;) {
            const Response response = Response::fromByteArray(frames.body(), error);
            if (response.sn != 0) {
                lastReplyNumber = response.sn;
                lastReply = response.value;
            }
            onResponse(response);
        }
    }

    localserver::Server& server;
    const std::string account, name;
    const Ref<TcpClient> connection = make<TcpClient>();
    FrameReader frames{FrameReader::From::Server};
    int lastRequestNumber = 0, lastReplyNumber = 0;
    bool isSignInSent = false;
};

}  // namespace game
