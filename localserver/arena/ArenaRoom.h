// A room of the encounter arena. The owner lets the room search for opponents.
#pragma once

#include "localserver/rooms/Room.h"

namespace localserver {

/// The time when the arena is open, in minutes since midnight.
constexpr int ARENA_OPENS = 8 * 60, ARENA_CLOSES = 24 * 60;
inline bool isArenaOpen(const Server& server) {
    return server.minutesOfDay() >= ARENA_OPENS && server.minutesOfDay() < ARENA_CLOSES;
}

constexpr int ARENA_LEVEL = 20;
/// Returns the reason why the player may not fight in the arena yet, or "".
Refusal refusalToFight(Server& server, int person);

class ArenaRoom : public Room {
public:
    /// `fightersPerSide` is the number of fighters on each side. For 1, the second seat is closed.
    ArenaRoom(Server& server, int id, int owner, int match, std::string password = "");

    const std::string password;

    bool isSearching() const { return searching; }
    /// Returns true if somebody sits beside the owner and is not ready.
    bool waitsForGuest() const { return guest().id > 0 && !guest().isReady; }
    /// The seconds since the search began, or 0 if the room is not searching.
    double searchedFor() const;
    /// Ends the search without a fight.
    void endSearch();
    /// Ends the search, because opponents were found.
    void beginFight();

    Value describe(int viewer) const override;
    Value listing() const override;
    Refusal refusalFor(int person) const override {
        return searching ? "房间正在寻找对手" : refusalToFight(server, person);
    }
    Refusal start() override;
    bool isBusy() const override { return isFighting() || searching; }
    bool isPublic() const override { return password.empty(); }
    void leave(int person, bool isTold = true) override;

protected:
    Ref<game::RoomSmallUnitVO> describe(const Seat& seat) const override;

private:
    bool searching = false;
    double searchingSince = 0;
};

}  // namespace localserver
