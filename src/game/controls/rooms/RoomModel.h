// What a feature with rooms says to the server about the player's stay in one, and what comes of it. The feature
// adds what its kind of rooms has besides.
//
// It raises "startFailed" when the owner's start was refused; "leaveRefused" when the server does not let him go, though
// he sees no battle; and "leaveFailed" when a battle holds him.
#pragma once

#include "game/base/Model.h"
#include "game/controls/rooms/RoomSession.h"
#include "game/net/cmd/RoomCmd.h"

namespace game {

struct RoomKind {
    /// The player's room_flag while he is in one.
    int flag;
    /// His fight_flag while a battle that began there is open.
    std::vector<int> fightFlags;
    int dest, pushDest, pushAction;
    /// Told to a player who wants to act while his room waits for a battle.
    const char* isWaitingText;
};

class RoomModel : public Model {
public:
    static constexpr int IN_DUNGEON = 1, IN_ARENA = 2;

    explicit RoomModel(RoomKind kind) : kind(std::move(kind)) {}
    void initialize() override;

    /// Null while the player is in no room.
    RoomSmallJingVO* room() const { return session->room(); }
    /// Whether he may leave or move. If not, he is told why.
    bool mayAct() const;
    /// Tells the server. Outside a battle he is out of it after the second refusal.
    void leaveRoom();
    /// He was refused, and not for a battle: he stays once, if the server still has him here.
    void stayOrGo();
    /// The player is out of his room, whoever says so.
    void forgetRoom();
    /// The line is lost. The server may keep his seat, and is asked when he is back.
    void loseRoom();

    const Ref<RoomSession> session = make<RoomSession>();

protected:
    /// For the commands by which one joins. A lost answer is asked for again, so that nobody sits in a room
    /// that he doesn't see.
    void addJoining(std::string_view name, int cmd);
    void locate(std::string_view joining);
    /// The server has let him cancel, but does not behave so.
    void doubtWaiting();
    /// What is in the hall now, without covering it.
    template <class Answer>
    void addRenewal(Answer answer) {
        addService("renew_hall", kind.dest, RoomCmd::OPEN_HALL, std::move(answer),
                   {.covers = false, .unanswered = Unanswered::Silent});
    }
    /// By which he would join the room that he is in.
    virtual std::string_view joining() const { return "join_room"; }

    virtual void onMade(const Reply& reply);
    virtual bool isRoom(const Value& room) const;
    /// Before the seats are filled. True when the owner may close none of them.
    virtual bool prepare(RoomSmallJingVO&) { return false; }
    virtual void onEntered(const Value& reply, bool isAnother) = 0;
    virtual void onLeft(const RoomSmallJingVO& room) = 0;
    /// No room came of it. What the reply says of that is shown afterwards.
    virtual void onNotJoined(const Reply& reply) = 0;
    virtual void onAction(const RoomAction& action) { session->apply(action); }
    /// The owner's start, or its end, was granted.
    virtual void onMatching(bool isOn);

    void enter(const Value& reply, bool isResumed = false);

private:
    void addWaitingServices();
    void addSeatServices();
    void onStarted(const Reply& reply);
    void refuse(const Reply& reply);
    void onJoined(const Reply& reply, const std::string& joining);
    void onFound(const Reply& reply);
    void onCancelled(const Reply& reply, bool isMatch);
    void onLeaving(const Reply& reply);
    bool takeFightFlag() const;
    void onBackInGame();

    const RoomKind kind;
    /// The server did not let him cancel. He may leave all the same.
    bool isHeld = false;
    bool wasRefused = false;
    /// By which he would join the room that he had when the line was lost.
    std::string lostRoom;
};

}  // namespace game
