// Where the player is in a lesson, and what the server keeps of it.
#pragma once

#include "game/base/Model.h"

namespace game::newGuide {

class NewGuideModel : public Model {
public:
    void initialize() override;

    /// The player has come this far in the tutorial.
    void setStep(int checkpoint);
    /// What is said under this number.
    static std::string getTalk(int id);

    /// The step that runs, or ran last.
    int guideStep = 0;
};

}  // namespace game::newGuide
