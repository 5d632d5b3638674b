// A room of the encounter arena. The owner lets the room search for opponents.
#pragma once

#include "localserver/rooms/Room.h"

namespace localserver {

/// The time when the arena is open, in minutes since midnight.
constexpr int ARENA_OPENING_MINUTE = 8 * 60, ARENA_CLOSING_MINUTE = 24 * 60;
inline bool isArenaOpen(const Server& server) {
    return server.minutesOfDay() >= ARENA_OPENING_MINUTE && server.minutesOfDay() < ARENA_CLOSING_MINUTE;
}

constexpr int MIN_ARENA_LEVEL = 20;
/// Returns the reason why the player may not fight in the arena yet, or "".
std::string refusalToEnterArena(Server& server, int person);

class ArenaRoom : public Room {
public:
    /// `openSeats` is 1 or 2. For 1, the second seat is closed until the owner opens it.
    ArenaRoom(Server& server, int id, int owner, int openSeats, std::string password = "");

    const std::string password;

    bool isSearching() const { return isSearching_; }
    /// Returns true if somebody sits beside the owner and is not ready.
    bool isWaitingForGuest() const { return guestSeat().id > 0 && !guestSeat().isReady; }
    /// The seconds since the search began, or 0 if the room is not searching.
    double searchSeconds() const;
    /// Ends the search without a battle. The guest has to get ready again before the next search.
    void endSearch();
    /// Ends the search, and marks the room as fighting. This does not start the battle.
    void markOpponentsFound();

    Value roomReply(int viewer) const override;
    Value hallEntry() const override;
    std::string refusalFor(int person) const override {
        return isSearching_ ? "房间正在寻找对手" : refusalToEnterArena(server, person);
    }
    void startOrSearch() override;
    bool isBusy() const override { return isFighting() || isSearching_; }
    bool isPublic() const override { return password.empty(); }
    /// Also ends the search.
    void leave(int person, bool isInformed = true) override;

protected:
    Ref<game::RoomSmallUnitVO> describeSeat(const Seat& seat) const override;

private:
    bool isSearching_ = false;
    double searchingSince = 0;
};

}  // namespace localserver
