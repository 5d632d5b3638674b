// Joins the money tree and its model.
#pragma once

#include "game/controls/RefreshingController.h"

namespace game::amining {

class AminingController : public RefreshingController {
protected:
    void initialize() override;
};

}  // namespace game::amining
