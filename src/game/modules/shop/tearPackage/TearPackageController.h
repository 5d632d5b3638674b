// Sends the requests of the tab with the card packs. The player can't open more packs before the server has
// answered.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/shop/tearPackage/TearPackageModel.h"
#include "game/modules/shop/tearPackage/TearPackageView.h"

namespace game::shop {

class TearPackageController : public ControllerOf<TearPackageModel, TearPackageView> {
public:
    /// True while the guide for new players explains the opening of a pack. The player can then open packs
    /// before all pictures of the game have been downloaded.
    bool isNewerTear = false;

protected:
    void initialize() override;

private:
    /// Sends the request that opens packs. Tells the player the reason if he can't open packs now.
    void draw(const Value& request);
    void openTen(Event& event);
};

}  // namespace game::shop
