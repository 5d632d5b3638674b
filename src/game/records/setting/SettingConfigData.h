// A web page about the game. The client loads the list of these pages from the game's web server.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SettingConfigData : engine::Record {
    /// The `id` of the assistant's page.
    static constexpr int ASSISTANT_ID = 2;

    int id = 0;
    std::string label;
    std::string url;
    RECORD(SettingConfigData, (engine::Record), (id, label, url))
};

}  // namespace game
