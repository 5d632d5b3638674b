// A dungeon or a treasure cave.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CopyData : engine::Record {
    int id = 0;
    /// The id of the background.
    int bgIcon = 0;
    std::string name;
    /// `hard`, `hardId`, `npcId`, `select` and `bigSelect` are not used.
    std::string hard;
    int hardId = 0;
    /// The level that a player needs to enter.
    int level = 0;
    std::string iconId;
    int npcId = 0;
    /// The rewards as texts: an id or an amount, then "|" and a letter for the kind, such as "1000|S".
    /// DungeonReward reads them.
    std::vector<std::string> rewards;
    int select = 0;
    int bigSelect = 0;
    /// The number of players for whom the dungeon is made.
    int needNum = 0;
    std::string desc;
    /// The reward for the first victory, as text.
    std::string firstReward;
    /// Only for the local server: the id of the item that `firstReward` names.
    int firstItem = 0;
    /// 0 until the player has won the dungeon for the first time.
    int isFirst = 0;
    RECORD(CopyData, (engine::Record),
           (id, bgIcon, name, hard, hardId, level, iconId, npcId, rewards, select, bigSelect, needNum, desc,
            firstReward, firstItem, isFirst))
};

}  // namespace game
