// The controller of the page on which the player decomposes the spare copies of many cards at once.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/alchemy/fast/FastDecomposeModel.h"
#include "game/modules/alchemy/fast/FastDecomposeView.h"
#include "game/records/alchemy/DecomposeRules.h"

namespace game::alchemy {

class FastDecomposeController : public ControllerOf<FastDecomposeModel, FastDecomposeView> {
protected:
    void initialize() override;

private:
    /// Returns the type that the player has chosen, or none.
    std::optional<FastDecomposeType> chosenType() const;
    void onTypeChange();
    void onConfirm();
    void onResult(const Event& event);
    void showPool();
    void reset();
};

}  // namespace game::alchemy
