// Creates the controller of each page of the alchemy window, and handles the events that AlchemyModule.h
// lists.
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
