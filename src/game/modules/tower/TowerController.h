// Sends the player's requests to the server, and starts the fights. Before he pays for new enemies or a
// ticket, he has to confirm it.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/tower/TowerModel.h"
#include "game/modules/tower/TowerView.h"

namespace game::tower {

class TowerController : public ControllerOf<TowerModel, TowerView> {
protected:
    void initialize() override;

private:
    void confirmNewEnemies();
    void confirmTicketPurchase();
    void startFight(const Event& event);
    void onFightFinished(const Event& event);

    /// The price of the next purchase. The view sends it just before the purchase.
    std::int64_t purchasePrice = 0;
};

}  // namespace game::tower
