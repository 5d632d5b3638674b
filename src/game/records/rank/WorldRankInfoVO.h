// The rankings of all players and guilds, in several categories.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// One category, such as the ladder.
struct WorldRankingVO : engine::Record {
    /// The `item_id` of the ranking by points. It doesn't show the player's own rank.
    static constexpr int POINTS_ID = 8;

    int item_id = 0;
    std::string item_name;
    /// The titles of up to four columns.
    engine::Value item_type;
    RECORD(WorldRankingVO, (engine::Record), (item_id, item_name, item_type))
};

/// The table for one category.
struct RankingDataVO : engine::Record {
    int item_id = 0;
    /// The rows. Each row is a list: rank, career, name, two values, and in the ranking by points also
    /// POINTS_MARK.
    engine::Value world_data;
    /// The player's own rank and his two values.
    engine::Value user_data;
    RECORD(RankingDataVO, (engine::Record), (item_id, world_data, user_data))
};

struct WorldRankInfoVO : engine::Record {
    /// The last entry in each row of the ranking by points. The client adds it, so that a row shows to which
    /// table it belongs.
    static constexpr const char* POINTS_MARK = "副本标记";

    std::vector<engine::Ref<WorldRankingVO>> item_list;
    /// The table of each category, in the same order as `item_list`.
    std::vector<engine::Ref<RankingDataVO>> rank_list;
    RECORD(WorldRankInfoVO, (engine::Record), (item_list, rank_list))
};

}  // namespace game
