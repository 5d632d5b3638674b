// The player's stay in a room, of a dungeon or of the arena: the room, its seats with their countdowns, and
// whom he may invite. The feature's model owns it and feeds it what the server says; the room kit shows it.
//
// It raises "change" when the room is to be drawn anew, "setOwner" when the room has become the player's,
// "PutOut" when he is no longer in it, "Close" when his own countdown has run out, and "kickPlayer" with the
// seat when another's has.
#pragma once

#include "game/base/View.h"
#include "game/records/room/RoomAction.h"
#include "game/records/room/RoomSmallJingVO.h"
#include "kit/ListCollection.h"

namespace game {

class RoomSession : public Object {
public:
    static constexpr int SEATS = 2;

    RoomSession();

    /// Null while the player is in none.
    RoomSmallJingVO* room() const { return current.get(); }
    int roomId() const { return current ? current->roomId : 0; }
    /// The player's entry of the room's list, which has his counts of the day; null when there is none.
    RoomSmallUnitVO* ownEntry() const;
    /// From 1; null for a number that no seat has.
    Ref<RoomSmallUnitVO> seat(int pos) const { return seats->at<RoomSmallUnitVO>(pos - 1); }
    int occupants() const;
    bool hasOpenSeat() const;
    /// Nobody sits there, and nobody may.
    bool hasClosedSeat() const;
    /// Somebody is there besides the owner, and everybody who is, is ready.
    bool isEverybodyReady() const;

    /// Also for the same room again. In one with fixed seats the owner may close none.
    void enter(Ref<RoomSmallJingVO> room, bool hasFixedSeats = false);
    void leave();
    /// Takes the actions that all rooms have, and passes over the others.
    void apply(const RoomAction& action);
    void setState(RoomSmallJingVO::State state);
    /// For a battle that is taken up again: everybody was ready for it.
    void resumeBattle();

    /// Sorts the rows into the three lists, each with this room and what an invitation to it is for.
    void setInvitable(const Value& rows, int roomCode);

    /// Always the same RoomSmallUnitVO records, changed in place.
    const Ref<ListCollection> seats = make<ListCollection>();
    /// Of RoomInviteVO.
    const Ref<ListCollection> online = make<ListCollection>(), assistants = make<ListCollection>(),
                              friends = make<ListCollection>();

private:
    std::vector<Ref<RoomSmallUnitVO>> allSeats() const;
    /// Null, and the player is told, when somebody else sits there.
    Ref<RoomSmallUnitVO> checkedSeat(int pos, const RoomAction& action) const;
    void playerLeaveRoom(const RoomAction& action);
    void playerChangePos(const RoomAction& action);
    void playerReady(const RoomAction& action, bool isReady);
    void ownerPlayerOpenPos(int pos);
    void ownerPlayerClosePos(int pos);
    void ownerPlayerResetTime(bool isCounting);
    void applyCountdownRule();
    void resetOwnerData();
    void announce();
    void onSecond();

    Ref<RoomSmallJingVO> current;
    bool hasFixedSeats = false;
};

}  // namespace game
