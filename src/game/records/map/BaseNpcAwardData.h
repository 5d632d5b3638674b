// One thing that a stage of the campaign gives.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

struct BaseNpcAwardData : BaseAwardData {
    int flag = 0;
    RECORD(BaseNpcAwardData, (BaseAwardData), (flag))
};

}  // namespace game
