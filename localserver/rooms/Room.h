// A room of two seats, of any kind. Whatever happens in it is told to all who sit there.
//
// People are known by their ids: players and those of Others.h alike. Seats count from 1. What can be refused
// returns the reason, or nothing when it was done.
#pragma once

#include <array>

#include "game/records/room/RoomAction.h"
#include "game/records/room/RoomSmallUnitVO.h"
#include "localserver/Server.h"

namespace localserver {

using Refusal = std::string;

class Room : public Object {
public:
    static constexpr int OPEN = game::RoomOccupant::OPEN, CLOSED = game::RoomOccupant::CLOSED;

    struct Seat {
        int id = OPEN;
        bool isReady = false;
    };

    Server& server;
    const int id;
    /// By which clients ask for such rooms.
    const int service;

    int owner() const { return ownerId; }
    const std::array<Seat, 2>& seats() const { return places; }
    /// 0 for somebody who is not here.
    int posOf(int person) const;
    /// A dungeon's militia too.
    std::vector<int> people() const;
    std::vector<Ref<Player>> players() const;
    /// Who is not the owner: OPEN or CLOSED where there is nobody.
    const Seat& guest() const { return places[2 - posOf(ownerId)]; }
    bool isFighting() const { return fighting; }
    int battles() const { return battlesFought; }
    /// Since something last happened.
    double quietSeconds() const;
    /// A player was invited not long ago: the simulated people leave the seat to him.
    bool isReserved() const { return RealTime::now() < reservedUntil; }
    void reserve();

    /// The reply to whoever enters.
    virtual Value describe(int viewer) const;
    /// Its tile in the hall.
    virtual Value listing() const;
    /// Why somebody may not sit here.
    virtual Refusal refusalFor(int person) const = 0;

    Refusal join(int person);
    /// The others hear of it; he himself only if `isTold`.
    virtual void leave(int person, bool isTold = true);
    Refusal setReady(int person, bool isReady);
    Refusal move(int person, int pos);
    Refusal open(int pos);
    /// Puts out whoever sits there.
    Refusal close(int pos);

    /// What the owner has the room do, if everybody is ready and able.
    virtual Refusal start() = 0;
    /// It fights, or waits for its opponents.
    virtual bool isBusy() const { return fighting; }
    /// Strangers may drop in.
    virtual bool isPublic() const { return true; }
    void beginBattle();
    /// Everybody has to get ready anew.
    virtual void endBattle();

protected:
    /// Where clients ask for such rooms, and hear of them.
    struct Wires {
        int service, pushes, action;
    };

    Room(Server& server, int id, int owner, Wires wires);

    virtual Ref<game::RoomSmallUnitVO> describe(const Seat& seat) const;
    void tell(game::RoomAction::Code action, int person = 0, int pos = 0, int posTarget = 0);

    int ownerId;
    std::array<Seat, 2> places;

private:
    bool isSeat(int pos) const { return pos >= 1 && pos <= std::ssize(places); }

    const Wires wires;
    bool fighting = false;
    int battlesFought = 0;
    double changedAt = RealTime::now(), reservedUntil = 0;
};

/// Name, sex, level and calling of a player or a simulated person; none for the militia.
Value profileOf(Server& server, int person);

}  // namespace localserver
