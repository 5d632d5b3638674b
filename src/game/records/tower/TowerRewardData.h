// The rewards for five floors of the tower: three pictures with their texts.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TowerRewardData : engine::Record {
    int id = 0;
    int firstId = 0;
    std::string firstTxt;
    int secondId = 0;
    std::string secondTxt;
    int thirdId = 0;
    std::string thirdTxt;
    /// Only for the local server: the id of the item whose name is `thirdTxt`.
    int thirdItem = 0;
    RECORD(TowerRewardData, (engine::Record),
           (id, firstId, firstTxt, secondId, secondTxt, thirdId, thirdTxt, thirdItem))
};

}  // namespace game
