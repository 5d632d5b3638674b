// Joins the page of smelting on demand with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class AssignSmeltingController : public Controller {
protected:
    void initialize() override;
};

}  // namespace game::alchemy
