// Numbers of the requests and pushes of the encounter arena: its hall, rooms, ranking, shop and shadow
// battles.
#pragma once

#include "game/net/Command.h"

namespace game {

struct ArenaCmd {
    static constexpr int DEST = 3;

    // Hall and rooms
    static constexpr Command ARENA_OPEN_HALL{DEST, 1};
    static constexpr Command ARENA_MAKE_ROOM{DEST, 2};
    static constexpr Command ARENA_MATCH_ROOM{DEST, 3};
    static constexpr Command ARENA_JOIN_ROOM{DEST, 4};
    static constexpr Command ARENA_ROOM_READY{DEST, 5};
    static constexpr Command ARENA_CANCEL_READY{DEST, 6};
    static constexpr Command ARENA_CANCEL_MATCH{DEST, 7};
    static constexpr Command ARENA_LEFT_ROOM{DEST, 8};
    static constexpr Command ARENA_ROOM_OPEN_POS{DEST, 9};
    static constexpr Command ARENA_ROOM_CLOSE_POS{DEST, 10};
    static constexpr Command ARENA_ROOM_CHANGE_POS{DEST, 11};
    static constexpr Command ARENA_INVITE_LIST{DEST, 14};
    static constexpr Command ARENA_INVITE_USER{DEST, 15};

    /// Whether the arena is open now, and when this changes.
    static constexpr Command ARENA_NORMAL_ENTER{DEST, 20};
    /// The ranking by merit
    static constexpr Command ARENA_RANK_SHOW{DEST, 18};
    /// The rewards for each rank
    static constexpr Command SPORT_AWARD{DEST, 23};
    static constexpr Command OPEN_MEDAL_SHOP{DEST, 24};
    static constexpr Command BUY_MEDAL_ITEM{DEST, 25};
    static constexpr Command GET_RANK_AWARD{DEST, 26};
    static constexpr Command SHADOW_BATTLE_START{DEST, 27};

    // Pushes
    static constexpr int PUSHDEST = 103;
    static constexpr Command ARENA_PUSH_ACTION{PUSHDEST, 300};
    static constexpr Command ARENA_PUSH_ROOM_JOIN{PUSHDEST, 301};
    static constexpr int COMMONDEST = 100;
    static constexpr Command SHADOW_BATTLE_OPEN{COMMONDEST, 119};
    static constexpr Command SHADOW_BATTLE_CLOSE{COMMONDEST, 120};
};

}  // namespace game
