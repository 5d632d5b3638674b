// A small picture that a text can contain. The text "#!g#" shows the picture of the type "g".
#pragma once

#include "engine/core/Record.h"

namespace game {

struct AddImageLabelData : engine::Record {
    std::string type;
    /// The name of the picture.
    std::string res;
    RECORD(AddImageLabelData, (engine::Record), (type, res))
};

}  // namespace game
