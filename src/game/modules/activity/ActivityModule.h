// A page of the activities for every event that has none of its own: its description and a table of rewards,
// or a field for gift codes.
#pragma once

#include "game/base/Module.h"

namespace game::activity {

class ActivityModule : public Module {
public:
    static constexpr const char* NAME = "activity";

    ActivityModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::activity
