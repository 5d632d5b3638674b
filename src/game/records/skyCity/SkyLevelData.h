// One level of a stage of the sky city.
#pragma once

#include "game/records/skyCity/SkyAwardData.h"

namespace game {

struct SkyLevelData : engine::Record {
    /// Above NEXT it can't be fought now
    enum Progress { NEXT = 1, UNKNOWN };

    int id = 0;
    std::string name;
    int proc_flag = 0;
    /// From 1, the lowest
    int no = 0;
    std::vector<engine::Ref<SkyAwardData>> cardArr;
    std::vector<engine::Ref<SkyAwardData>> awardArr;
    RECORD(SkyLevelData, (engine::Record), (id, name, proc_flag, no, cardArr, awardArr))
};

}  // namespace game
