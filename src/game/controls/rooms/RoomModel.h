// The base class for the models of features with rooms. It handles joining and leaving a room, getting ready,
// and starting the battle. Each feature adds the services that only its own rooms need.
//
// It raises:
// - "startFailed" when the owner could not start the battle
// - "leaveRefused" when the server does not let the player leave, although he sees no battle
// - "leaveFailed" when the player has to stay in the room
#pragma once

#include "game/base/Model.h"
#include "game/controls/rooms/RoomSession.h"
#include "game/net/cmd/RoomCmd.h"

namespace game {

/// What differs between the rooms of the dungeons and those of the arena.
struct RoomKind {
    /// The value of the player's `room_flag` while he is in such a room.
    int roomFlag;
    /// The values of his `fight_flag` while a battle of such a room goes on.
    std::vector<int> fightFlags;
    /// The part of the server that receives the requests.
    int dest;
    /// The push that contains a RoomAction. All pushes come from the same part of the server.
    Command pushAction;
    /// The key of the text for a player who tries to do something while his room waits for a battle.
    const char* waitingTextKey;
};

class RoomModel : public Model {
public:
    /// The values of `room_flag`.
    static constexpr int IN_DUNGEON = 1, IN_ARENA = 2;

    explicit RoomModel(RoomKind kind) : kind(std::move(kind)) {}
    void initialize() override;

    /// Null while the player is in no room.
    RoomSmallJingVO* room() const { return session->room(); }
    /// Returns whether the player may leave the room or change its seats. While the room waits for a battle
    /// he may not, and reads why.
    bool mayActOrShowReason() const;
    /// Sends the request to leave the room. If no reply comes, or if the server refuses twice although there
    /// is no battle, the player leaves anyway.
    void leaveRoom();
    /// Call this when the server did not let the player leave, but there is no battle. The first time, the
    /// player stays if the server confirms that he is in the room. The second time, he leaves anyway.
    void handleLeaveRefusal();
    /// Removes the room, because the player is no longer in it.
    void forgetRoom();
    /// Removes the room, because the connection is lost. When the player is back, the client requests the
    /// room in which he is.
    void loseRoom();

    const Ref<RoomSession> session = make<RoomSession>();

protected:
    /// Adds a service for joining a room. If its reply is lost, the client calls requestCurrentRoom().
    /// Otherwise the player could be in a room that he does not see.
    void addJoinService(std::string_view name, Command command);
    /// Requests the room in which the player is now, and shows it. `joinService` is a service that was added
    /// by addJoinService().
    void requestCurrentRoom(std::string_view joinService);
    /// Call this when the room still waits for a battle although the player has cancelled. Lets him leave
    /// nevertheless, and requests the state of the room.
    void handleFailedCancel();
    /// Adds the service "renew_hall". It loads the list of rooms again, and the player can go on tapping in
    /// the meantime.
    template <class Handler>
    void addHallRefresh(Handler handler) {
        addService("renew_hall", {kind.dest, RoomCmd::OPEN_HALL}, std::move(handler),
                   {.coversScreen = false, .unansweredNotice = UnansweredNotice::None});
    }
    /// Returns the name of the service by which the player would join his current room.
    virtual std::string_view joinServiceName() const { return "join_room"; }

    virtual void onRoomCreated(const Reply& reply);
    virtual bool isValidRoom(const Value& room) const;
    /// Completes the data of a room before the player enters it. Returns true if the owner can't close any
    /// seat.
    virtual bool prepareRoom(RoomSmallJingVO&) { return false; }
    virtual void onEntered(const Value& reply, bool isOtherRoom) = 0;
    virtual void onLeft(const RoomSmallJingVO& room) = 0;
    /// Called when the player could not join a room. This function need not show the server's reason.
    virtual void onNotJoined(const Reply& reply) = 0;
    virtual void onAction(const RoomAction& action) { session->apply(action); }
    /// Called when the server has accepted that the owner starts the battle, or that he cancels the start.
    virtual void setMatching(bool isOn);

    /// Shows the room that the reply contains. `isResumed` means that the player has come back to a battle of
    /// this room.
    void enter(const Value& reply, bool isResumed = false);

private:
    void addWaitingServices();
    void addSeatServices();
    void onStartReply(const Reply& reply);
    void handleJoinRefusal(const Reply& reply);
    void onJoinReply(const Reply& reply, const std::string& joinService);
    void onCurrentRoomReply(const Reply& reply);
    void onCancelReply(const Reply& reply, bool isStartCancelled);
    void onLeaveReply(const Reply& reply);
    bool clearFightFlag() const;
    void onBackInGame();

    const RoomKind kind;
    /// True if the player cancelled, but the room still waits for a battle. Then he may leave nevertheless.
    bool hasCancelFailed = false;
    bool hasLeaveFailed = false;
    /// The service with which the client requests the player's room after a lost connection. Empty at other
    /// times.
    std::string lostRoomJoinService;
};

}  // namespace game
