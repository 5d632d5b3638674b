// Teaches new players the game step by step, and explains many of the features that a new level opens.
//
// Receives these events:
// - "Action" with the number of a lesson's first step: begins the lesson, unless another one is running or
//   the control that the lesson needs is not visible
// - "SetStep" with a checkpoint: tells the server how far the player has come
//
// Answers these questions:
// - "isGuiding": whether a lesson is running
// - "explains" with the number of a step: whether a lesson contains this step, and the game has the feature
//   that the lesson explains
//
// Raises "GuideOver" when a lesson has ended and no part of the tutorial follows. Messages that would have
// covered the lesson can be shown then.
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
