#pragma once

#include "engine/core/Record.h"

namespace game {

/// A group of cards. The player gets a reward when he owns all of them.
struct AssembleData : engine::Record {
    int gid = 0;
    std::string name;
    /// 1 after the player has claimed the reward.
    int is_get = 0;
    /// An object whose `num` is the amount of gold.
    engine::Value reward;
    /// A list of pairs: the id of a card, and whether the player owns it.
    engine::Value cardlist;
    RECORD(AssembleData, (engine::Record), (gid, name, is_get, reward, cardlist))
};

}  // namespace game
