// Brings the menu up to date each time it opens.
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
