// A battle in which another player won a stage.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MapStrategyVO : engine::Record {
    int fight_time = 0;
    std::string nickname;
    std::string report_key;
    int career_id = 0;
    int level = 0;
    RECORD(MapStrategyVO, (engine::Record), (fight_time, nickname, report_key, career_id, level))
};

}  // namespace game
