// The controller of the page on which the player decomposes the spare copies of many cards at once.
#pragma once

#include "game/base/Controller.h"
#include "game/records/alchemy/DecomposeRules.h"

namespace game::alchemy {

class FastDecomposeController : public Controller {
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
