/*
 * Registers the request that loads the page and the one that claims the reward. The claim's reply
 * goes out as an event, from which the controller updates both screens.
 */
#include "game/modules/awardCouple/AwardCoupleModel.h"

#include "game/net/cmd/AwardCoupleCmd.h"

namespace game::awardCouple {

void AwardCoupleModel::initialize() {
    addOpenRequestShowingRefusal("openPayAward", AwardCoupleCmd::OPEN_PAY_AWARD_PANEL);
    addRequest("getPayReward", AwardCoupleCmd::GET_PAY_AWARD,
               [this](const Reply& reply) { dispatch("GetPayAwardRequest", reply.value); },
               {.result = ResultAt::TopLevel, .dropsRepeats = true, .reloadService = "openPayAward"});
}

}  // namespace game::awardCouple
