// The ways in which the player can reach the customer service.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SettingServiceData : engine::Record {
    /// The complete text that the player reads, with markup.
    std::string qq;
    /// The other two fields are not used.
    std::string email;
    std::string qqwx;
    RECORD(SettingServiceData, (engine::Record), (qq, email, qqwx))
};

}  // namespace game
