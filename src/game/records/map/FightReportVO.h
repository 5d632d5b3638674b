// The battles in which other players have won a mission.
#pragma once

#include "game/records/map/MapStrategyVO.h"

namespace game {

struct FightReportVO : engine::Record {
    /// `fast` and `qucik` are not used.
    engine::Value fast;
    engine::Value qucik;
    /// The newest battles.
    std::vector<engine::Ref<MapStrategyVO>> recent;
    RECORD(FightReportVO, (engine::Record), (fast, qucik, recent))
};

}  // namespace game
