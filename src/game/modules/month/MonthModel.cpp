/*
 * Sends the claim to the server and passes the message of an accepted reply on as an event; after
 * a refusal, no event is raised.
 */
#include "game/modules/month/MonthModel.h"

#include "game/net/cmd/SceneCmd.h"

namespace game::month {

void MonthModel::initialize() {
    const auto onReply = [this](const Reply& reply) {
        if (reply.acceptedOrShowRefusal())
            dispatch("GetMonthRewardResult", reply.result().msg);
    };
    addService("GetMonthReward", SceneCmd::GET_MONTH_REWARD, onReply,
               {.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .dropsRepeats = true});
}

}  // namespace game::month
