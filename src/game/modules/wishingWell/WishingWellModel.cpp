#include "game/modules/wishingWell/WishingWellModel.h"

#include "game/net/cmd/WishingCmd.h"

namespace game::wishingWell {

void WishingWellModel::initialize() {
    addOpen("openWishing", WishingCmd::DEST, WishingCmd::OPEN_WISH, {.result = ResultAt::None});
    addService("beginWishing", WishingCmd::DEST, WishingCmd::BEGIN_WISH, &WishingWellModel::onWish,
               {.success = SuccessIf::NotZero, .once = true, .asksAgain = "openWishing"});
}

void WishingWellModel::onWish(const Reply& reply) {
    if (!reply.acceptedOrTold())
        return dispatch("ResetWishingButtonState");
    dispatch("BeingWishingReturn", reply.value.to<WishingWellData>());
    refresh();
}

}  // namespace game::wishingWell
