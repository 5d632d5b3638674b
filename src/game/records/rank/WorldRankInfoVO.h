// The world's leaderboards. A category and its table belong together by their place in the lists.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// One category.
struct WorldRankingVO : engine::Record {
    /// Its rows have values of their own meaning, and the player no standing in it.
    static constexpr int POINTS = 8;

    int item_id = 0;
    std::string item_name;
    /// The heads of up to four columns
    engine::Value item_type;
    RECORD(WorldRankingVO, (engine::Record), (item_id, item_name, item_type))
};

/// The table of a category.
struct RankingDataVO : engine::Record {
    int item_id = 0;
    /// Each row is an array: rank, career, name, two values, and perhaps POINTS_MARK
    engine::Value world_data;
    /// The player's own rank and values
    engine::Value user_data;
    RECORD(RankingDataVO, (engine::Record), (item_id, world_data, user_data))
};

struct WorldRankInfoVO : engine::Record {
    /// Stands behind the values of a row in the table of points.
    static constexpr const char* POINTS_MARK = "副本标记";

    std::vector<engine::Ref<WorldRankingVO>> item_list;
    std::vector<engine::Ref<RankingDataVO>> rank_list;
    RECORD(WorldRankInfoVO, (engine::Record), (item_list, rank_list))
};

}  // namespace game
