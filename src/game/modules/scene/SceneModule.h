// The city: the game's main menu, under every window for the whole run.
#pragma once

#include "game/base/Module.h"

namespace game::scene {

class SceneModule : public Module {
public:
    static constexpr const char* NAME = "scene";

    SceneModule();
    void initialize() override;
};

}  // namespace game::scene
