// The picture that stands for a key inside a text.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AddImageLabelData : engine::Record {
    std::string type;
    std::string res;
    RECORD(AddImageLabelData, (engine::Record), (type, res))
};

}  // namespace game
