// The encounter arena: the hall with its rooms for one or two players, the search for opponents, the
// rankings, and the shop in which the player pays with medals. The module exists as long as the program runs,
// because the search continues while other windows are open, and simulated players, the "shadows", can
// challenge the player during the search.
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
// - "CloseRoom": the connection is lost, so the player is no longer in his room.
// - "FindArenaRoom" without data: requests the player's room when he comes back to a battle.
// - "ResumeBattle": waits for this battle, after the request for the room.
//
// When the player closes a points window that was opened by "Open" or "openPoints", the sky city opens,
// because players usually come from there.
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
