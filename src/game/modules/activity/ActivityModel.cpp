/*
 * Sends a typed gift code to the server and shows the result.
 */
#include "game/modules/activity/ActivityModel.h"

#include "game/base/Notices.h"
#include "game/controls/items/RewardListTip.h"
#include "game/net/cmd/ActivityCmd.h"

namespace game::activity {

void ActivityModel::initialize() {
    addClaimRequest("exchangeActiveNum", ActivityCmd::EXCHANGE_ACTIVENUM, {this, &ActivityModel::onExchanged},
                    {.success = SuccessIf::NotZero});
}

// The reward list decides what the player sees: one entry or more opens the tip, otherwise the
// reply's own message appears.
void ActivityModel::onExchanged(const Reply& reply) {
    if (reply.value["reward"].size() > 0)
        RewardListTip::show(reply.value["reward"]);
    else
        showMessageOf(reply);
}

}  // namespace game::activity
