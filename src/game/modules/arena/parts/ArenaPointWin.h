// The points window: the badge shop, and where every door is open what the ranking pays.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/arena/parts/ArenaPersonalGoals.h"
#include "game/modules/arena/parts/ArenaPointPopup.h"
#include "game/modules/arena/parts/BadgeShop.h"

namespace game::arena {

/// Raises "onCloseArenaPointPopup" when the player wants to leave it, and "getRankAwardRequest" for the page that
/// shows his own reward.
class ArenaPointWin : public TabWindow {
public:
    void settle(Model* model, IAssetFactory* assets) override;

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onTabBarChange() override;
    void onDispose() override;

private:
    void askForGoals();

    const Ref<BadgeShopModel> shop = make<BadgeShopModel>();
    const Ref<BadgeShopWin> badgeShopWin = make<BadgeShopWin>();
    const Ref<BadgeShopController> till = make<BadgeShopController>();
    const Ref<ArenaPersonalGoals> personalGoals = make<ArenaPersonalGoals>();
    const Ref<ArenaPointPopup> periods = make<ArenaPointPopup>();
};

}  // namespace game::arena
