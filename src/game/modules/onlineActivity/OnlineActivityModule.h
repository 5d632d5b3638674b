// The blue-diamond race: players dig for diamonds, and fight over them. While none is held, its notice is here.
//
// The server turns the window from one to the other by the player's online_activity_flag.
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
