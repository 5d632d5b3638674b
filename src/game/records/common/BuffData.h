// A state that a unit in battle is in for some rounds.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BuffData : engine::Record {
    int id = 0;
    std::string res;
    std::string name;
    std::string desc;
    /// 1 helps, 0 harms
    int useful = 0;
    /// Tints the unit: "red", "green", "blue", or "gray", which also freezes it
    std::string filter;
    /// Colours a number of the card: 1 attack raised, 2 lowered, 3 hit points raised, 4 lowered
    int show = 0;
    /// Rounds left, counted down on each unit's own copy
    int lessRound = 0;
    RECORD_FIELDS(BuffData, (engine::Record), (id, res, name, desc, useful, filter, show, lessRound))

    /// For another unit, with its own count of rounds.
    engine::Ref<BuffData> clone() const {
        engine::Ref<BuffData> copy = engine::make<BuffData>(*this);
        copy->lessRound = 0;
        return copy;
    }
};

}  // namespace game
