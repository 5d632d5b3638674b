// The controller of the page on which the player chooses cards and decomposes them.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/decompose/DecomposeModel.h"
#include "game/modules/alchemy/decompose/DecomposeView.h"

namespace game::alchemy {

class DecomposeController : public ControllerOf<DecomposeModel, DecomposeView> {
protected:
    void initialize() override;

private:
    void onShown();
};

}  // namespace game::alchemy
