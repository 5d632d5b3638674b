// How others have won a stage.
#pragma once

#include "game/records/map/MapStrategyVO.h"

namespace game {

struct FightReportVO : engine::Record {
    engine::Value fast;
    engine::Value qucik;
    std::vector<engine::Ref<MapStrategyVO>> recent;
    RECORD(FightReportVO, (engine::Record), (fast, qucik, recent))
};

}  // namespace game
