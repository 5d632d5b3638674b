// Loads the flags of the adventures when the menu opens, and again at every full hour while it is open.
#pragma once

#include "game/base/Controller.h"

namespace game::adventure {

class AdventureController : public Controller {
protected:
    void initialize() override;

private:
    void onFlags(const Event& event);
};

}  // namespace game::adventure
