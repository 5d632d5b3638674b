// Takes a new player by the hand, and says a word whenever a new level opens something.
//
// Hears "Action" with the step at which a lesson begins; while another one runs it does nothing. Hears "SetStep"
// with how far the player has come, which the server keeps.
// Answers "isGuiding": whether a lesson is under way; and "explains" with a step: whether a lesson begins there.
// Raises "GuideOver" after each lesson: what would have come over it may come now.
#pragma once

#include "game/base/Module.h"

namespace game::newGuide {

class NewGuideModule : public Module {
public:
    static constexpr const char* NAME = "NewGuide";

    NewGuideModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::newGuide
