// How a fight of the encounter arena ended.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SportUserVO : engine::Record {
    int point = 0;
    std::string userName;
    RECORD(SportUserVO, (engine::Record), (point, userName))
};

struct RSSportVO : engine::Record {
    /// 1 to 3 for so many on each side
    int battleType = 0;
    int getPoint = 0;
    int isWin = 0;
    std::vector<engine::Ref<SportUserVO>> my_users;
    std::vector<engine::Ref<SportUserVO>> your_users;
    RECORD(RSSportVO, (engine::Record), (battleType, getPoint, isWin, my_users, your_users))
};

}  // namespace game
