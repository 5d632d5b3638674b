#include "game/modules/miner/MinerModel.h"

#include "engine/core/Event.h"
#include "game/net/cmd/AdventureCmd.h"

namespace game::miner {

void MinerModel::initialize() {
    addOpenRequestShowingRefusal("openLordMine", AdventureCmd::OPEN_LORD_MINE);
    addClaimRequest("getLordReward", AdventureCmd::GET_LORD_REWARD,
                    {this, [this](const Reply&) { dispatch("getLordRewardResult"); }});
    addService("hireLord", AdventureCmd::HIRE_LORD, &MinerModel::onState,
               {.dropsRepeats = true, .reloadService = "openLordMine"});
    addService("watchLordMine", AdventureCmd::OPEN_LORD_MINE, &MinerModel::onState, {.coversScreen = false});
    on(openedEvent, this, [this](Event& event) { minerData = event.data.to<MinerData>(); });
}

void MinerModel::onState(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        dispatch(openedEvent, reply.value);
}

}  // namespace game::miner
