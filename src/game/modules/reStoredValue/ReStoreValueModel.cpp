/*
 * Registers the requests that load the activity and claim a day's reward. The rows from the
 * opening reply are kept, because onClaimed() looks up the rewards there.
 */
#include "game/modules/reStoredValue/ReStoreValueModel.h"

#include "engine/core/Event.h"
#include "game/controls/items/Rewards.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::reStoredValue {

void ReStoreValueModel::initialize() {
    addOpenRequest("openContinuousPay", AdventureCmd::OPEN_CONTINUOUS_PAY);
    addClaimRequest("getContinuousPay", AdventureCmd::GET_CONTINUOUS_PAY,
                    {this, &ReStoreValueModel::onClaimed}, {.result = ResultAt::TopLevel});
    on(OPENED, this, [this](Event& event) { days = event.data["day_info"]; });
}

void ReStoreValueModel::onClaimed(const Reply& reply) {
    // Finds the row by the day that was requested. If no row has that day, nothing is shown.
    for (const Value& row : days)
        if (row["day"].toInt() == reply.request["day"].toInt())
            return showRewards(rewardsOf(row["award"]));
}

}  // namespace game::reStoredValue
