// A dungeon or a treasure map.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CopyData : engine::Record {
    int id = 0;
    int bgIcon = 0;
    std::string name;
    std::string hard;
    int hardId = 0;
    int level = 0;
    std::string iconId;
    int npcId = 0;
    /// Amount or id, a bar and the letter of its kind, such as "1000|S"
    std::vector<std::string> rewards;
    int select = 0;
    int bigSelect = 0;
    int needNum = 0;
    std::string desc;
    std::string firstReward;
    int isFirst = 0;
    RECORD(CopyData, (engine::Record),
           (id, bgIcon, name, hard, hardId, level, iconId, npcId, rewards, select, bigSelect, needNum, desc,
            firstReward, isFirst))
};

}  // namespace game
