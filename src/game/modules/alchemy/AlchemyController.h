// Holds the controller of each page, and hears what other features want of the window.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class AlchemyController : public Controller {
protected:
    void initialize() override;
    void onDispose() override;

private:
    std::vector<Ref<Controller>> controllers;
};

}  // namespace game::alchemy
