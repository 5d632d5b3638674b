/*
 * Binds the names of the page's requests to server commands and says how their replies are read. A
 * request counts as successful when its result is not zero, and both claims look for that result
 * at the top level of the reply.
 */
#include "game/modules/midasTouch/MidasTouchModel.h"

#include "game/base/Notices.h"
#include "game/controls/items/RewardListTip.h"
#include "game/net/cmd/MidasTouchCmd.h"

namespace game::midasTouch {

void MidasTouchModel::initialize() {
    using Cmd = MidasTouchCmd;
    const ServiceOptions claimOptions{.result = ResultAt::TopLevel, .success = SuccessIf::NotZero};
    const auto onGoldClaimed = [](const Reply& reply) {
        // The tip shows the size of the amount without its sign, so a reply with gold -50 is shown
        // as 50 red diamonds.
        RewardListTip::show({}, {.redDiamond = std::abs(reply.value["gold"].toInt())});
    };
    addOpenRequestShowingRefusal("openMidasTouch", Cmd::OPEN_MIDAS_TOUCH, {.success = SuccessIf::NotZero});
    addClaimRequest("awardMidasTouchRequest", Cmd::AWARD_MIDAS_TOUCH, {this, onGoldClaimed}, claimOptions);
    addClaimRequest("midasTouchCardRequest", Cmd::MIDAS_TOUCH_CARD,
                    {this, [](const Reply& reply) { showMessageOf(reply); }}, claimOptions);
}

}  // namespace game::midasTouch
