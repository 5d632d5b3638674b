// Creates the controller of each page of the alchemy window, and handles the events that AlchemyModule.h
// lists.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/AlchemyModel.h"
#include "game/modules/alchemy/AlchemyView.h"

namespace game::alchemy {

class AlchemyController : public ControllerOf<AlchemyModel, AlchemyView> {
protected:
    void initialize() override;
    void onDispose() override;

private:
    std::vector<Ref<Controller>> controllers;
};

}  // namespace game::alchemy
