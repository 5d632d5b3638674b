// The tower: fifty floors to fight through, one after the other, and a shop that takes what is won there.
//
// A task leads here; the city has no door to it.
#pragma once

#include "game/base/Module.h"

namespace game::tower {

class TowerModule : public Module {
public:
    static constexpr const char* NAME = "tower";

    TowerModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::tower
