// Introduces what a new level has opened. There is nothing to explain yet: the houses simply appear.
#pragma once

#include "game/base/Module.h"

namespace game::newGuide {

class NewGuideModule : public Module {
public:
    static constexpr const char* NAME = "NewGuide";

    NewGuideModule();
    /// "Action" with a step begins the introduction of the feature that the step belongs to.
    /// Answers "isGuiding": whether an introduction is under way.
    void initialize() override;

private:
    void onAction(Event& event);
};

}  // namespace game::newGuide
