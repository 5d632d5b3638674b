// The points window. Its first page is the shop in which the player pays with medals. If
// areHiddenFeaturesShown() is true, two more pages show the rewards of the ranking.
#pragma once

#include "game/controls/windows/TabWindow.h"
#include "game/modules/arena/parts/ArenaPersonalGoals.h"
#include "game/modules/arena/parts/ArenaPointPopup.h"
#include "game/modules/arena/parts/BadgeShop.h"

namespace game::arena {

/// Raises "onCloseArenaPointPopup" when the player wants to close the window, and "getRankAwardRequest" when
/// the page with the rewards for his own rank is shown.
class ArenaPointWin : public TabWindow {
public:
    void settle(Model* model, IAssetFactory* assets) override;

protected:
    void initialize() override;
    void onTriggeredClose() override;
    void onTabBarChange() override;

private:
    void requestPersonalRewards();

    const Ref<BadgeShopModel> badgeShopModel = adopt(make<BadgeShopModel>());
    const Ref<BadgeShopWin> badgeShopWin = adopt(make<BadgeShopWin>());
    const Ref<BadgeShopController> badgeShopController = adopt(make<BadgeShopController>());
    const Ref<ArenaPersonalGoals> personalRewardsPage = adopt(make<ArenaPersonalGoals>());
    const Ref<ArenaPointPopup> allRewardsPage = adopt(make<ArenaPointPopup>());
};

}  // namespace game::arena
