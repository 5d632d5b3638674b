// The box that the player receives when he has spent gold. He can open it as a common box for free, or as a
// luxury box after a top-up.
//
// The city raises "watch" on this module when a box may have appeared or disappeared. The module then
// requests the box from the server, and shows or hides the button in the city.
#pragma once

#include "game/base/Module.h"

namespace game::boxConsume {

class BoxConsumeModule : public Module {
public:
    static constexpr const char* NAME = "boxConsume";

    BoxConsumeModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::boxConsume
