// A way to get a card, such as opening card packs. Only the help pages of the local server use this table.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct ProvenanceData : engine::Record {
    int id = 0;
    std::string name;
    std::string desc;
    RECORD(ProvenanceData, (engine::Record), (id, name, desc))
};

}  // namespace game
