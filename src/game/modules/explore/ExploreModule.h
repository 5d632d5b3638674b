// A page of the activities: a ship explores the sea for rewards, and opens a chest on each island it reaches.
#pragma once

#include "game/base/Module.h"

namespace game::explore {

class ExploreModule : public Module {
public:
    static constexpr const char* NAME = "Explore";

    ExploreModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::explore
