// Another player on a line of his own, in the rooms of one service. A process has only one screen, so he has none; but he keeps his room
// as every client does, in a RoomSession that hears only what the server tells him.
#pragma once

#include "engine/core/Event.h"
#include "engine/io/TcpClient.h"
#include "game/controls/rooms/RoomSession.h"
#include "game/manager/DataManager.h"
#include "game/net/FrameReader.h"
#include "game/net/Request.h"
#include "game/net/Response.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/records/common/UserData.h"
#include "localserver/Server.h"

namespace game::copy {

class Mate : public Object {
public:
    explicit Mate(localserver::Server& server, int service = CopyCmd::DEST, std::string account = "mate")
        : server(server), service(service), account(std::move(account)) {
        line->on("connect", this, &Mate::signIn);
        line->on("data", this, &Mate::onData);
        session->on("PutOut", this, [this] { session->leave(); });
    }

    void connect() {
        session->leave();
        frames.clear();
        isIn = false;
        line->connect("127.0.0.1", server.port());
    }

    void send(int dest, int cmd, const Value& data = Value::object()) {
        line->write(Request{dest, cmd, ++sent, 0, data}.toFrame());
    }
    /// Something of his room.
    void wish(int cmd, Value data = Value::object()) {
        data.set("room_id", session->roomId());
        send(service, cmd, data);
    }
    bool isAnswered() const { return isIn && answered == sent; }
    localserver::Player& player() const { return *server.players.of(account); }

    const Ref<RoomSession> session = make<RoomSession>();
    Value lastReply, invitation, roll;
    std::vector<Value> flips;

protected:
    void onDispose() override {
        line->dispose();
        session->dispose();
        Object::onDispose();
    }

private:
    void signIn() {
        send(1, 88, Value::object({{"p_uid", account}, {"token", server.players.signIn(account)}}));
        send(1, 1, Value::object({{"userName", account == "mate" ? "江东周郎" : account}, {"sex_id", 0}}));
        send(1, 2);
        send(service, CopyCmd::COPY_OPEN_HALL);
        isIn = true;
    }

    void onData() {
        frames.append(line->read());
        // A session takes the signed-in player for its own.
        const int first = std::exchange(DataManager::userData->id, player().id);
        for (std::string fault; frames.next() == FrameReader::Found::Message;)
            hear(Response::fromByteArray(frames.body(), fault));
        DataManager::userData->id = first;
    }

    void hear(const Response& said) {
        if (said.sn != 0) {
            answered = said.sn;
            lastReply = said.value;
        }
        if (said.value.has("smallRoom"))
            session->enter(said.value["smallRoom"].to<RoomSmallJingVO>());
        else if (said.dest == pushes() && said.value["action"].toInt() == RoomAction::FLIPPED)
            flips.push_back(said.value);
        else if (said.dest == pushes())
            session->apply(*said.value.to<RoomAction>());
        else if (said.dest == CopyCmd::COMMONDEST && said.cmd == CopyCmd::INVITE_ACTION)
            invitation = said.value;
        else if (said.dest == CopyCmd::COMMONDEST && said.cmd == CopyCmd::CARD_ROLL_ACTION)
            roll = said.value;
    }

    int pushes() const { return service + CopyCmd::PUSHDEST - CopyCmd::DEST; }

    localserver::Server& server;
    const int service;
    const std::string account;
    const Ref<TcpClient> line = make<TcpClient>();
    FrameReader frames{FrameReader::From::Server};
    int sent = 0, answered = 0;
    bool isIn = false;
};

}  // namespace game::copy
