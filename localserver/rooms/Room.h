// A room with two seats, where players meet before a battle. All players in the room are told of every
// change.
//
// Players and simulated players are both known by their ids. Seats are numbered from 1.
#pragma once

#include <array>
#include <limits>

#include "game/records/room/RoomAction.h"
#include "game/records/room/RoomSmallUnitVO.h"
#include "localserver/Server.h"

namespace localserver {

class Room : public Object {
public:
    static constexpr int OPEN = game::RoomOccupant::OPEN, CLOSED = game::RoomOccupant::CLOSED;

    /// `id` is the person on the seat, or OPEN or CLOSED if nobody sits there.
    struct Seat {
        int id = OPEN;
        bool isReady = false;
    };

    Server& server;
    const int id;
    /// The number of the service to which clients send their requests for this kind of room.
    const int service;

    int owner() const { return owner_; }
    const std::array<Seat, 2>& seats() const { return seats_; }
    /// The number of the person's seat, or 0 if he is not in this room.
    int seatNumberOf(int person) const;
    /// The ids of all who sit here: real and simulated players, and the militia that helps in the first
    /// dungeon.
    std::vector<int> people() const;
    /// The real players who sit here.
    std::vector<Ref<Player>> players() const;
    /// The seat that is not the owner's, also if nobody sits there.
    const Seat& guestSeat() const { return seats_[seatNumberOf(owner_) == 1 ? 1 : 0]; }
    bool isFighting() const { return isFighting_; }
    /// The number of battles that have ended in this room.
    int battleCount() const { return battleCount_; }
    /// The seconds since the end of the last battle in this room, or infinity if none has ended yet.
    double secondsSinceBattle() const;
    /// The seconds since the last change in the room.
    double secondsSinceChange() const;
    /// Returns whether the free seat is kept for a real player, see reserveSeat(). Simulated players only
    /// take such a seat if they are invited.
    bool isSeatReserved() const { return RealTime::now() < reservedUntil; }
    /// Keeps the free seat for a real player, for two minutes.
    void reserveSeat();

    /// Describes the room for the client of `viewer`, who is in the room.
    virtual Value roomReply(int viewer) const;
    /// The room's data for the list of rooms in the hall.
    virtual Value hallEntry() const;
    /// Returns the reason why this person may not enter the room, or "".
    virtual std::string refusalFor(int person) const = 0;

    // The next functions refuse what is not possible, see refuse().
    /// Puts the person on the free seat. Use Rooms::join(), which also takes him out of his former room.
    void join(int person);
    /// Refused for the owner, who doesn't have to get ready.
    void setReady(int person, bool isReady);
    /// Moves the person to the other seat, if it is open.
    void changeSeat(int person, int seatNumber);
    /// Opens a closed seat.
    void openSeat(int seatNumber);
    /// Closes a free seat. If somebody sits there, this only takes him out of the room. Then the seat stays
    /// open, and is reserved for a real player.
    void closeSeat(int seatNumber);
    /// Begins a battle or the search for opponents. Refused if somebody is not ready or cannot fight.
    virtual void startOrSearch() = 0;

    /// Takes the person out of the room, and informs all players in it. The person himself is only informed
    /// if `isInformed`. If he was the owner, the other person becomes the owner. Use Rooms::leave(), which
    /// also removes an empty room.
    virtual void leave(int person, bool isInformed = true);

    /// Returns true during a battle or the search for opponents.
    virtual bool isBusy() const { return isFighting_; }
    /// Returns true if people can enter without an invitation.
    virtual bool isPublic() const { return true; }
    /// Marks the room as fighting, and tells its players. This does not start a battle.
    void markBattleBegun();
    /// Marks the battle as over. The guest has to get ready again.
    virtual void markBattleEnded();

protected:
    /// `service` receives the clients' requests for this kind of room. `action` is the push about a
    /// change in the room.
    struct Commands {
        int service;
        game::Command action;
    };

    Room(Server& server, int id, int owner, Commands commands);

    virtual Ref<game::RoomSmallUnitVO> describeSeat(const Seat& seat) const;
    /// Sends an action to all players in the room. RoomAction explains the numbers.
    void pushAction(game::RoomAction::Code action, int person = 0, int pos = 0, int posTarget = 0);
    /// After this, the guest has to get ready again. The militia stays ready.
    void cancelGuestReadiness();

    int owner_;
    std::array<Seat, 2> seats_;

private:
    bool isValidSeatNumber(int seatNumber) const {
        return seatNumber >= 1 && seatNumber <= std::ssize(seats_);
    }

    const Commands commands;
    bool isFighting_ = false;
    int battleCount_ = 0;
    double changedAt = RealTime::now(), reservedUntil = 0;
    double battleEndedAt = -std::numeric_limits<double>::infinity();
};

/// Returns the name, sex, level and career of a player or a simulated player. Returns none for the militia.
Value profileOf(Server& server, int person);

}  // namespace localserver
