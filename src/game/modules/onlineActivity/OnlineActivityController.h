// Turns the window to the race or to its notice, as the server says.
#pragma once

#include "game/base/Controller.h"

namespace game::onlineActivity {

class OnlineActivityController : public Controller {
protected:
    void initialize() override;

private:
    void onFlag(const Event& event);
    void openShop();
};

}  // namespace game::onlineActivity
