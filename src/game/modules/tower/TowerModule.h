// The tower: the player wins fifty floors one after the other, and spends the coins that he gets there in the
// tower's shop.
//
// The player opens this window by a task. The city has no button for it.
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
