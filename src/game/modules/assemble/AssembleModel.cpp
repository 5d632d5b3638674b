/*
 * Loads the groups of cards and claims their rewards. The groups are kept from the opening reply,
 * because onClaimed() looks up there what the player has received.
 */
#include "game/modules/assemble/AssembleModel.h"

#include "engine/core/Event.h"
#include "game/controls/items/RewardListTip.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::assemble {

void AssembleModel::initialize() {
    addOpenRequestShowingRefusal("openAssembleView", AdventureCmd::GET_QUNYING_META_LIST);
    addClaimRequest("getReward", AdventureCmd::GET_QUNYING_META_REWARD, {this, &AssembleModel::onClaimed},
                    {.result = ResultAt::TopLevel});
    on(OPENED, this, [this](Event& event) { groups = event.data["listvo"]; });
}

void AssembleModel::onClaimed(const Reply& reply) {
    // The group is found by the id that was sent with the claim. If no group has this id, no tip
    // appears.
    for (const Value& group : groups)
        if (group["gid"].toInt() == reply.request["gid"].toInt())
            return RewardListTip::show({}, {.redDiamond = group["reward"]["num"].toInt()});
}

}  // namespace game::assemble
