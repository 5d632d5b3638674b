// One floor in an area of the sky city.
#pragma once

#include "game/records/skyCity/SkyAwardData.h"

namespace game {

struct SkyLevelData : engine::Record {
    /// Values of `proc_flag`. NEXT is the floor that the player has to win next. UNKNOWN is a higher floor,
    /// whose enemies are hidden. Floors that he has won have greater values.
    enum Progress { NEXT = 1, UNKNOWN };

    int id = 0;
    std::string name;
    int proc_flag = 0;
    /// The number of the floor, from 1 for the lowest.
    int no = 0;
    /// The enemies.
    std::vector<engine::Ref<SkyAwardData>> cardArr;
    /// The rewards.
    std::vector<engine::Ref<SkyAwardData>> awardArr;
    RECORD(SkyLevelData, (engine::Record), (id, name, proc_flag, no, cardArr, awardArr))
};

}  // namespace game
