// A chapter as the server tells of it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BaseMapData : engine::Record {
    int map_id = 0;
    /// 0 after the last one
    int next_map_id = 0;
    int pre_map_id = 0;
    int open_hero_id = 0;
    engine::Value next;
    std::string map_name;
    /// The stage to beat, `open_hero_id`, and the level to reach, `open_level`
    engine::Value next_map_condition;
    int star_num = 0;
    RECORD(BaseMapData, (engine::Record),
           (map_id, next_map_id, pre_map_id, open_hero_id, next, map_name, next_map_condition, star_num))
};

}  // namespace game
