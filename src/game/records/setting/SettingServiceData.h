// How to reach the customer service.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SettingServiceData : engine::Record {
    /// All that the player reads, with markup
    std::string qq;
    std::string email;
    std::string qqwx;
    RECORD(SettingServiceData, (engine::Record), (qq, email, qqwx))
};

}  // namespace game
