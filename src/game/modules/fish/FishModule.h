// The aquarium. The player buys young fish, which also grow while he is away. He sells them when they are
// full-grown. The names in this feature call a full-grown fish "ripe".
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
