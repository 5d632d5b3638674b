// Joins the page of upgrades with its model, and with the pool.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class EvolutionController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
    void onLeft();
};

}  // namespace game::alchemy
