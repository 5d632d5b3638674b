#include "game/modules/miner/MinerModel.h"

#include "engine/core/Event.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::miner {

void MinerModel::initialize() {
    addOpenRequestShowingRefusal("openLordMine", AdventureCmd::OPEN_LORD_MINE);
    addClaimRequest("getLordReward", AdventureCmd::GET_LORD_REWARD,
                    {this, [this](const Reply&) { dispatch("getLordRewardResult"); }});
    addService("hireLord", AdventureCmd::HIRE_LORD, &MinerModel::onHired,
               {.dropsRepeats = true, .reloadService = "openLordMine"});
    // The page sends this request by itself, so the player reads no refusal.
    addService("watchLordMine", AdventureCmd::OPEN_LORD_MINE,
               [this](const Reply& reply) {
                   if (reply.accepted())
                       dispatch(openedEvent, reply.value);
               },
               {.coversScreen = false});
    on(openedEvent, this, [this](Event& event) { minerData = event.data.to<MinerData>(); });
}

// The reply contains the new state of the mine.
void MinerModel::onHired(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        dispatch(openedEvent, reply.value);
}

}  // namespace game::miner
