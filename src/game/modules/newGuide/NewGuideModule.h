// Introduces what a new level has opened. There is nothing to explain yet: the houses simply appear.
#pragma once

#include "game/base/Module.h"

namespace game::newGuide {

class NewGuideModule : public Module {
public:
    static constexpr const char* NAME = "NewGuide";

    NewGuideModule();
    /// Answers "explains" with a step: whether an introduction begins there. Only then does the city clear the
    /// screen, raise "Action" with the step, and wait for "GuideActionComplete".
    /// Answers "isGuiding": whether an introduction is under way.
    void initialize() override;
};

}  // namespace game::newGuide
