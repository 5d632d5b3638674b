// A kind of thing that a mail can bring.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct MailTypeData : engine::Record {
    int id = 0;
    std::string name;
    /// Its icon; most have none
    std::string res;
    RECORD(MailTypeData, (engine::Record), (id, name, res))
};

}  // namespace game
