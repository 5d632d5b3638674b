#pragma once

#include "engine/core/Record.h"

namespace game {

/// A group of cards, and what it brings to who owns them all.
struct AssembleData : engine::Record {
    int gid = 0;
    std::string name;
    /// 1 once the reward was claimed
    int is_get = 0;
    /// Its num is gold
    engine::Value reward;
    /// Pairs: a card's id, and whether it is owned
    engine::Value cardlist;
    RECORD(AssembleData, (engine::Record), (gid, name, is_get, reward, cardlist))
};

}  // namespace game
