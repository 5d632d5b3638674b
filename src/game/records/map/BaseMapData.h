// A chapter of the campaign, as the server sends it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BaseMapData : engine::Record {
    /// The ids of this chapter, of the next one, and of the one before. 0 if there is none.
    int map_id = 0;
    int next_map_id = 0;
    int pre_map_id = 0;
    /// `open_hero_id`, `next` and `map_name` are not used.
    int open_hero_id = 0;
    engine::Value next;
    std::string map_name;
    /// An object with the conditions for the next chapter: `open_hero_id` is the mission that the player has
    /// to win, and `open_level` the level that he needs.
    engine::Value next_map_condition;
    /// The stars that the player owns.
    int star_num = 0;
    RECORD(BaseMapData, (engine::Record),
           (map_id, next_map_id, pre_map_id, open_hero_id, next, map_name, next_map_condition, star_num))
};

}  // namespace game
