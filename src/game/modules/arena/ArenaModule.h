// The encounter arena: the hall with its rooms for one or two players, the search for opponents, the
// rankings, and the shop in which the player pays with medals. The module exists as long as the program runs,
// because the search continues while other windows are open, and simulated players, the "shadows", may then
// challenge the player.
//
// It receives the following events:
// - "Open" opens the window, with true for the points window over it, with false for the hall.
// - "openPoints" does the same as "Open" with true.
// - "openRanks" opens the ranking above everything else.
// - "createArenaRoomRequest" with {room_name, room_pass, mode, match} makes a room for the player.
// - "isMatching" with an invitation to a dungeon that the player has accepted: he leaves his room, and joins
//   the dungeon.
// - "leaveRoomFor" with {request, data}: the player leaves his room, then "copy" receives the event
//   `request`.
// - "FindArenaRoom" with {room_id, room_pass, is_quick}: the player has accepted an invitation to this room.
// - "CloseRoom": the connection is lost. When the player comes back to a battle, "FindArenaRoom" without data
//   requests his room, and then "ResumeBattle" waits for the battle.
//
// If the points window was opened directly, and not from the hall, the sky city opens after it, because
// players usually come from there.
#pragma once

#include "game/base/Module.h"

namespace game::arena {

class ArenaModule : public Module {
public:
    static constexpr const char* NAME = "arena";

    ArenaModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::arena
