// Asks before anything is spent, and starts the fights.
#pragma once

#include "game/base/Controller.h"

namespace game::tower {

class TowerController : public Controller {
protected:
    void initialize() override;

private:
    void askForNewEnemies();
    void askForTicket();
    void startFight(const Event& event);
    void onFought(const Event& event);

    /// What the next purchase costs, told just before it.
    std::int64_t total = 0;
};

}  // namespace game::tower
