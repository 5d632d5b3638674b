// The aquarium: fry grow while the player is away, and are sold when they are ripe.
#pragma once

#include "game/base/Module.h"

namespace game::fish {

class FishModule : public Module {
public:
    static constexpr const char* NAME = "Fish";

    FishModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::fish
