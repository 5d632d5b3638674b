// A page of the activities window. It ranks the players by how often they have shaken the money tree in one
// day. During the activity, each player earns packs with rewards for his shakes.
#pragma once

#include "game/base/Module.h"

namespace game::levyActivity {

class LevyActivityModule : public Module {
public:
    static constexpr const char* NAME = "levyActivity";

    LevyActivityModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::levyActivity
