// A page of the activities: who shook the money tree most today, and the packs that shaking earns.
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
