// The well as it stands, and the wish.
#pragma once

#include "game/controls/EventPage.h"
#include "game/records/wishingWell/WishingWellData.h"

namespace game::wishingWell {

/// Raises "BeingWishingReturn" with the WishingWellData of a wish that came true, and "ResetWishingButtonState"
/// after any other.
class WishingWellModel : public EventPageModel {
public:
    WishingWellModel() : EventPageModel("OpenWishingReturn") {}
    void initialize() override;

private:
    void onWish(const Reply& reply);
};

}  // namespace game::wishingWell
