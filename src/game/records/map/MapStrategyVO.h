// A battle in which another player has won a mission.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MapStrategyVO : engine::Record {
    /// The length of the battle in seconds.
    int fight_time = 0;
    std::string nickname;
    /// The key with which the client asks for the replay.
    std::string report_key;
    int career_id = 0;
    int level = 0;
    RECORD(MapStrategyVO, (engine::Record), (fight_time, nickname, report_key, career_id, level))
};

}  // namespace game
