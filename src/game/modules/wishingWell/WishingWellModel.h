// Loads the data of the wishing well, and makes wishes.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/records/wishingWell/WishingWellData.h"

namespace game::wishingWell {

/// Raises "BeingWishingReturn" with the WishingWellData of a successful wish. If the wish was refused or got
/// no reply, raises "ResetWishingButtonState".
class WishingWellModel : public ActivityPageModel {
public:
    WishingWellModel() : ActivityPageModel("OpenWishingReturn") {}
    void initialize() override;

private:
    void onWish(const Reply& reply);
};

}  // namespace game::wishingWell
