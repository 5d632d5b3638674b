// The general page of the activities window. It is used for an activity that has no page of its own, or whose
// own page is hidden. It shows a description and a table of rewards, or a text field for gift codes.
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
