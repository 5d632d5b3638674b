// A buff: a state of a unit that lasts for some rounds of the battle, or without limit.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct BuffData : engine::Record {
    int id = 0;
    /// The name of the icon.
    std::string res;
    std::string name;
    std::string desc;
    /// 1 for a buff that helps the unit, 0 for one that harms it.
    int useful = 0;
    /// The colour that the buff gives the unit: "red", "green", "blue", or "gray", which also stops its
    /// animation.
    std::string filter;
    /// Colours a number on the unit: 1 and 2 for a higher and a lower attack, 3 and 4 for higher and lower
    /// life.
    int show = 0;
    /// The number of rounds that the buff still lasts. Each unit counts them in its own copy of this record.
    int lessRound = 0;
    RECORD_FIELDS(BuffData, (engine::Record), (id, res, name, desc, useful, filter, show, lessRound))

    /// Returns a copy for another unit. Its `lessRound` is 0.
    engine::Ref<BuffData> clone() const {
        engine::Ref<BuffData> copy = engine::make<BuffData>(*this);
        copy->lessRound = 0;
        return copy;
    }
};

}  // namespace game
