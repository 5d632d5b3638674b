// Shows the window that fits what the server tells: the stages, or the one that the player is in.
#pragma once

#include "game/base/Controller.h"

namespace game::skyCity {

class SkyCityController : public Controller {
protected:
    void initialize() override;

private:
    void listenToView();
    void showStages(const Event& event);
    void showChallenge(const Event& event);
    void onFailed();
};

}  // namespace game::skyCity
