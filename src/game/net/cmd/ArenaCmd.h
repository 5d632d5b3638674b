// Numbers of the requests and pushes of the encounter arena: its hall, rooms, ranking, shop and shadow
// battles.
#pragma once

namespace game {

struct ArenaCmd {
    static constexpr int DEST = 3;

    // Hall and rooms
    static constexpr int ARENA_OPEN_HALL = 1;
    static constexpr int ARENA_MAKE_ROOM = 2;
    static constexpr int ARENA_MATCH_ROOM = 3;
    static constexpr int ARENA_JOIN_ROOM = 4;
    static constexpr int ARENA_ROOM_READY = 5;
    static constexpr int ARENA_CANCEL_READY = 6;
    static constexpr int ARENA_CANCEL_MATCH = 7;
    static constexpr int ARENA_LEFT_ROOM = 8;
    static constexpr int ARENA_ROOM_OPEN_POS = 9;
    static constexpr int ARENA_ROOM_CLOSE_POS = 10;
    static constexpr int ARENA_ROOM_CHANGE_POS = 11;
    static constexpr int ARENA_INVITE_LIST = 14;
    static constexpr int ARENA_INVITE_USER = 15;

    /// Whether the arena is open now, and when this changes.
    static constexpr int ARENA_NORMAL_ENTER = 20;
    /// The ranking by merit
    static constexpr int ARENA_RANK_SHOW = 18;
    /// The rewards for each rank
    static constexpr int SPORT_AWARD = 23;
    static constexpr int OPEN_MEDAL_SHOP = 24;
    static constexpr int BUY_MEDAL_ITEM = 25;
    static constexpr int GET_RANK_AWARD = 26;
    static constexpr int SHADOW_BATTLE_START = 27;

    // Pushes
    static constexpr int PUSHDEST = 103;
    static constexpr int ARENA_PUSH_ACTION = 300;
    static constexpr int ARENA_PUSH_ROOM_JOIN = 301;
    static constexpr int COMMONDEST = 100;
    static constexpr int SHADOW_BATTLE_OPEN = 119;
    static constexpr int SHADOW_BATTLE_CLOSE = 120;
};

}  // namespace game
