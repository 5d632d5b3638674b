/*
 * Registers the requests for the ranking and for opening the packs, both of which succeed if the
 * result is not zero. The rewards from the opened packs are read from the reply and shown.
 */
#include "game/modules/levyActivity/LevyActivityModel.h"

#include "game/controls/items/Rewards.h"
#include "game/net/cmd/SilverMinCmd.h"

namespace game::levyActivity {

void LevyActivityModel::initialize() {
    const ServiceOptions options{.success = SuccessIf::NotZero};
    const auto onPacksOpened = [](const Reply& reply) {
        showRewards(rewardsOf(reply.value["returnItemVO"], {.codes = {{"h", "H"}}}));
    };
    addOpenRequestShowingRefusal("openLevyActivity", LevyActivityCmd::OPEN_COLL_COUNT, options);
    addClaimRequest("openCollPackage", LevyActivityCmd::OPEN_COLL_PACKAGE, {this, onPacksOpened}, options);
}

}  // namespace game::levyActivity
