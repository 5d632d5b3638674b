// Joins the page of the goddess's rock, its windows and the model.
#pragma once

#include "game/base/Controller.h"

namespace game::goddessRock {

class GoddessRockController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
    void claim(const Event& event);
};

}  // namespace game::goddessRock
