// Requests from the server which adventures are open and which have something new: when the menu opens, and
// when the city asks for it.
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
