// The blue-diamond race, in which players dig for diamonds and fight for them. While there is no race, the
// window announces the next one.
//
// The player's `online_activity_flag` decides which of the two is shown. The server changes this flag, and
// the model corrects it if the loaded data show that it is wrong.
#pragma once

#include "game/base/Module.h"

namespace game::onlineActivity {

class OnlineActivityModule : public Module {
public:
    static constexpr const char* NAME = "onlineActivity";

    OnlineActivityModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::onlineActivity
