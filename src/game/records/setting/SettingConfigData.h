// A web page that the game server recommends.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SettingConfigData : engine::Record {
    static constexpr int ASSISTANT = 2;

    int id = 0;
    std::string label;
    std::string url;
    RECORD(SettingConfigData, (engine::Record), (id, label, url))
};

}  // namespace game
