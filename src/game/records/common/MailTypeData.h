// A kind of attachment that a letter can bring.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MailTypeData : engine::Record {
    int id = 0;
    std::string name;
    /// The name of the icon; empty for most kinds.
    std::string res;
    RECORD(MailTypeData, (engine::Record), (id, name, res))
};

}  // namespace game
