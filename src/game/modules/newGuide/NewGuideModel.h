// The step of the guide that is running, and the service that tells the server how far the player has come.
#pragma once

#include "game/base/Model.h"

namespace game::newGuide {

class NewGuideModel : public Model {
public:
    void initialize() override;

    /// Tells the server that the player has reached this checkpoint. Checkpoints have other numbers than
    /// steps: see checkpointOf().
    void reportCheckpoint(int checkpoint);
    /// Returns the guide's text with this number.
    static std::string getTalk(int id);

    /// The number of the step that is running, or of the last one that was.
    int guideStep = 0;
};

}  // namespace game::newGuide
