// Connects the page of the goddess's rock and its pop-ups with the model.
#pragma once

#include "game/base/Controller.h"

namespace game::goddessRock {

class GoddessRockController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
    void claimReward(const Event& event);
};

}  // namespace game::goddessRock
