/*
 * Sends a wish and reports its result, then loads the page data again for the next wish.
 */
#include "game/modules/wishingWell/WishingWellModel.h"

#include "game/net/cmd/WishingCmd.h"

namespace game::wishingWell {

void WishingWellModel::initialize() {
    addOpenRequest("openWishing", WishingCmd::OPEN_WISH, {.result = ResultAt::None});
    addService("beginWishing", WishingCmd::BEGIN_WISH, &WishingWellModel::onWish,
               {.success = SuccessIf::NotZero, .dropsRepeats = true, .reloadService = "openWishing"});
}

// The result goes out before the reload, because showWish reads the price's currency from the
// nextWish that was paid for.
void WishingWellModel::onWish(const Reply& reply) {
    if (!reply.acceptedOrShowRefusal())
        return dispatch("ResetWishingButtonState");
    dispatch("BeingWishingReturn", reply.value.to<WishingWellData>());
    refresh();
}

}  // namespace game::wishingWell
