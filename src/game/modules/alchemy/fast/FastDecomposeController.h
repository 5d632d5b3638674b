// Joins the page on which cards are dissolved at a stroke with its model.
#pragma once

#include "game/base/Controller.h"
#include "game/records/alchemy/DecomposeRules.h"

namespace game::alchemy {

class FastDecomposeController : public Controller {
protected:
    void initialize() override;

private:
    /// None while no mode is chosen.
    std::optional<Sweep> chosen() const;
    void onMode();
    void onConfirm();
    void onResult(const Event& event);
    void showPool();
    void reset();
};

}  // namespace game::alchemy
