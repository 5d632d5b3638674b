// A second player for tests of rooms, in the dungeons or in the arena. Like every client, he keeps his room
// in a RoomSession, which only knows what the server has sent to him.
#pragma once

#include "game/OtherPlayer.h"
#include "game/controls/rooms/RoomSession.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/CopyCmd.h"
#include "game/net/cmd/RoomCmd.h"
#include "game/records/common/UserData.h"

namespace game::copy {

class Mate : public OtherPlayer {
public:
    explicit Mate(localserver::Server& server, int service = CopyCmd::DEST,
                  const std::string& account = "mate")
        : OtherPlayer(server, account, account == "mate" ? "江东周郎" : account), service(service) {
        session->on("PutOut", this, [this] { session->leave(); });
    }

    void connect() {
        session->leave();
        OtherPlayer::connect();
    }
    /// Sends a request that is about his own room.
    void sendForRoom(Command command, Value data = Value::object()) {
        data.set("room_id", session->roomId());
        send(command, data);
    }

    const Ref<RoomSession> session = make<RoomSession>();
    /// The last invitation and the last reward cards that the server has sent to this player.
    Value invitation, roll;
    /// The cards that were turned over, as the server has reported them.
    std::vector<Value> flips;

protected:
    void signIn() override {
        OtherPlayer::signIn();
        send({service, RoomCmd::OPEN_HALL});
    }

    void onResponse(const Response& response) override {
        // A RoomSession assumes that it belongs to the user. So this player becomes the user until the
        // message is handled.
        const int userId = std::exchange(DataManager::userData->id, player().id);
        if (response.value.has("smallRoom"))
            session->enter(response.value["smallRoom"].to<RoomSmallJingVO>());
        else if (response.command.dest == pushDest() &&
                 response.value["action"].toInt() == RoomAction::FLIPPED)
            flips.push_back(response.value);
        else if (response.command.dest == pushDest())
            session->apply(*response.value.to<RoomAction>());
        else if (response.command == CopyCmd::INVITE_ACTION)
            invitation = response.value;
        else if (response.command == CopyCmd::CARD_ROLL_ACTION)
            roll = response.value;
        DataManager::userData->id = userId;
    }

    void onDispose() override {
        session->dispose();
        OtherPlayer::onDispose();
    }

private:
    int pushDest() const { return service + CopyCmd::PUSHDEST - CopyCmd::DEST; }

    const int service;
};

}  // namespace game::copy
