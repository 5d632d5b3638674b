// Connects the page of the goddess's rock and its pop-ups with the model.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/goddessRock/GoddessRockModel.h"
#include "game/modules/goddessRock/GoddessRockView.h"

namespace game::goddessRock {

class GoddessRockController : public ControllerOf<GoddessRockModel, GoddessRockView> {
protected:
    void initialize() override;

private:
    void onShown();
    void claimReward(const Event& event);
};

}  // namespace game::goddessRock
