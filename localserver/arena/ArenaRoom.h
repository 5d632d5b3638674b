// A room of the encounter arena. Its owner has it look for opponents.
#pragma once

#include "localserver/rooms/Room.h"

namespace localserver {

/// In minutes of the day.
constexpr int ARENA_OPENS = 8 * 60, ARENA_CLOSES = 24 * 60;
inline bool isArenaOpen(const Server& server) {
    return server.minutesOfDay() >= ARENA_OPENS && server.minutesOfDay() < ARENA_CLOSES;
}

constexpr int ARENA_LEVEL = 20;
/// Why somebody can't come to the arena yet, or nothing.
Refusal refusalToFight(Server& server, int person);

class ArenaRoom : public Room {
public:
    /// For so many fighters on each side; who wants to fight alone has the other seat closed.
    ArenaRoom(Server& server, int id, int owner, int match, std::string password = "");

    const std::string password;

    bool isSearching() const { return searching; }
    /// Somebody is there besides the owner, and not ready.
    bool waitsForGuest() const { return guest().id > 0 && !guest().isReady; }
    double searchedFor() const;
    /// No opponents will come of it.
    void endSearch();
    /// They have come.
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
