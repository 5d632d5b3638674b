// The room in which the player is: its seats with their countdowns, and the players whom he can invite. The
// feature's model owns this object and passes the changes from the server to it. A RoomWin shows it.
//
// It raises:
// - "change" when the seats or the state of the room have changed
// - "setOwner" when the player has become the owner of the room
// - "PutOut" when the server says that the player is no longer in the room
// - "Close" with the seat, when the player's own countdown has ended
// - "kickPlayer" with the seat, when the countdown of another player has ended
#pragma once

#include "game/base/View.h"
#include "game/records/room/RoomAction.h"
#include "game/records/room/RoomSmallJingVO.h"
#include "kit/ListCollection.h"

namespace game {

class RoomSession : public Object {
public:
    static constexpr int SEAT_COUNT = 2;

    RoomSession();

    /// Null while the player is in no room.
    RoomSmallJingVO* room() const { return room_.get(); }
    int roomId() const { return room_ ? room_->roomId : 0; }
    /// Returns the player's entry in the `userList` of the room. It contains his numbers for today, for
    /// example the dungeons that he has finished. Null if there is no such entry.
    RoomSmallUnitVO* playerEntry() const;
    /// Returns the seat with this number, from 1. Null if there is no such seat. A server's room can have more
    /// seats than `seats`. The other ones are entries of the room's `userList`.
    Ref<RoomSmallUnitVO> seat(int pos) const;
    int playerCount() const;
    bool hasOpenSeat() const;
    /// Returns whether the owner has closed a seat, so that nobody can sit there.
    bool hasClosedSeat() const;
    /// Returns whether there is another player besides the owner, and all players besides the owner are
    /// ready.
    bool isEverybodyReady() const;

    /// Shows this room from now on. It can also be the same room as before, with new data. If `hasFixedSeats`
    /// is true, the owner can't close any seat.
    void enter(Ref<RoomSmallJingVO> room, bool hasFixedSeats = false);
    void leave();
    /// Applies a change that exists in all kinds of rooms. Ignores all other changes.
    void apply(const RoomAction& action);
    void setState(RoomSmallJingVO::State state);
    /// Marks all players except the owner as ready, and the room as waiting for its battle. For a player who
    /// has come back to a battle that has already begun.
    void resumeBattle();

    /// Fills the three lists of players who can be invited. `rows` come from the server. `roomCode` says what
    /// the players are invited to, see RoomInviteVO.
    void setInvitablePlayers(const Value& rows, int roomCode);

    /// The seats. The RoomSmallUnitVO records stay the same for all rooms, only their fields change.
    const Ref<ListCollection> seats = make<ListCollection>();
    /// The players who can be invited, as RoomInviteVO records: those who are online, the assistants (players
    /// who accept every invitation), and the player's friends.
    const Ref<ListCollection> onlinePlayers = make<ListCollection>(), assistants = make<ListCollection>(),
                              friends = make<ListCollection>();

private:
    std::vector<Ref<RoomSmallUnitVO>> allSeats() const;
    /// Returns the seat with this number if the player of the action sits there. Otherwise shows an error
    /// message and returns null.
    Ref<RoomSmallUnitVO> seatForAction(int pos, const RoomAction& action) const;
    void allowNewInvitations();
    void playerLeaveRoom(const RoomAction& action);
    void playerChangePos(const RoomAction& action);
    void playerReady(const RoomAction& action, bool isReady);
    void ownerPlayerOpenPos(int pos);
    void ownerPlayerClosePos(int pos);
    void ownerPlayerResetTime(bool isCounting);
    void updateOwnerCountdown();
    void resetOwnerData();
    void announceChange();
    void onSecond();

    Ref<RoomSmallJingVO> room_;
    bool hasFixedSeats = false;
};

}  // namespace game
