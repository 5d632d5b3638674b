// Sends the purchase and the claims.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::fund {

class FundController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::fund
