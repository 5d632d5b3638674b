// The city below the ground: each floor hides a box and a key under 84 slabs, and a way further down.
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
