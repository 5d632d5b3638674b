// Joins the page on which cards are dissolved by hand with its model.
#pragma once

#include "game/base/Controller.h"

namespace game::alchemy {

class DecomposeController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
};

}  // namespace game::alchemy
