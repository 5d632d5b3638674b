// Sends the player's requests from the activity page with card packs: to open packs, and to exchange
// fragments for a card.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/modules/shop/undead/UndeadTearPackageModel.h"
#include "game/modules/shop/undead/UndeadTearPackageView.h"

namespace game::shop {

class UndeadTearPackageController
    : public ControllerOf<UndeadTearPackageModel, UndeadTearPackageView, ActivityPageController> {
protected:
    void initialize() override;

private:
    /// Sends the request that opens packs. Until its reply has come, the player can't open other packs.
    void draw(std::string_view service, const Value& request);
    void openTen(Event& event);
};

}  // namespace game::shop
