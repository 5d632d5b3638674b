// The underground city. The player digs up the cells of a floor to find treasures. When he has found the box
// and the key of the floor, he can go down to the next one.
#pragma once

#include "game/base/Module.h"

namespace game::downCity {

class DownCityModule : public Module {
public:
    static constexpr const char* NAME = "downCity";

    DownCityModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::downCity
