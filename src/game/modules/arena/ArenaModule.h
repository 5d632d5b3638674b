// The encounter arena: a hall of rooms for one or two, the search for opponents, its boards, and the badge shop.
// The module lives as long as the run, since shadows may offer a fight wherever the player is.
//
// It hears:
// "Open" with true for the window with the points shop over it, false for the hall; "openPoints" is the former.
// "openRanks": the leaderboard, above everything.
// "createArenaRoomRequest" with {room_name, room_pass, mode, match}: the player gets a room.
// "isMatching" with the invitation to a dungeon that he has accepted: he leaves his room, and follows it.
// "leaveRoomFor" with {request, data}: the same for any event that "copy" hears.
// "FindArenaRoom" with {room_id, room_pass, is_quick} of an invitation that he has accepted.
// "CloseRoom" when the line is lost; "FindArenaRoom" without data, then "ResumeBattle", when he is back.
//
// Closing the points shop leads to "skyCity", which has the door to it.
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
