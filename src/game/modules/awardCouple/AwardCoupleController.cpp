/*
 * The page's button and the "claimAward" event end in the same request. Its reply disables the
 * button and informs the "pay" module, whichever of them started the claim.
 */
#include "game/modules/awardCouple/AwardCoupleController.h"

#include "engine/core/Event.h"
#include "game/manager/ModuleManager.h"

namespace game::awardCouple {

void AwardCoupleController::initialize() {
    ActivityPageController::initialize();
    requestOn("getPayReward", "getPayReward");
    owner()->on("claimAward", this, [this] { model()->request("getPayReward"); });
    model()->on("GetPayAwardRequest", this, [this](Event& event) {
        view()->setBtn();
        ModuleManager::tell("pay", "awardClaimed", event.data);
    });
}

}  // namespace game::awardCouple
