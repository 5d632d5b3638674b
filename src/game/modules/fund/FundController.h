// Loads the fund whenever the window is opened, and sends the purchase and the claims.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/fund/FundModel.h"
#include "game/modules/fund/FundView.h"

namespace game::fund {

class FundController : public ControllerOf<FundModel, FundView> {
protected:
    void initialize() override;
};

}  // namespace game::fund
