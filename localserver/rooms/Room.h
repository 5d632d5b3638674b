// A room of two seats. Whatever happens in it is told to all who sit there.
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

    Room(Server& server, int id, int dungeon, int owner);

    Server& server;
    const int id;

    int dungeon() const { return copyId; }
    int owner() const { return ownerId; }
    const std::array<Seat, 2>& seats() const { return places; }
    /// 0 for somebody who is not here.
    int posOf(int person) const;
    /// The militia too.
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
    Value describe(int viewer) const;
    /// Its tile in the hall.
    Value listing() const;

    Refusal join(int person);
    /// The others hear of it; he himself only if `isTold`.
    void leave(int person, bool isTold = true);
    Refusal setReady(int person, bool isReady);
    Refusal move(int person, int pos);
    Refusal open(int pos);
    /// Puts out whoever sits there.
    Refusal close(int pos);
    Refusal changeDungeon(int dungeon);

    void beginBattle();
    /// Everybody has to get ready anew.
    void endBattle();

private:
    bool isSeat(int pos) const { return pos >= 1 && pos <= std::ssize(places); }
    Value describe(const Seat& seat) const;
    void seatMilitia();
    void tell(game::RoomAction::Code action, int person = 0, int pos = 0, int posTarget = 0);

    int copyId, ownerId;
    std::array<Seat, 2> places;
    bool fighting = false;
    int battlesFought = 0;
    double changedAt = RealTime::now(), reservedUntil = 0;
};

/// Why somebody may not sit in a room of this dungeon or treasure map.
Refusal refusalToEnter(Server& server, int person, int dungeon);

}  // namespace localserver
