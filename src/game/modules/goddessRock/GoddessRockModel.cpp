#include "game/modules/goddessRock/GoddessRockModel.h"

#include "game/base/Say.h"
#include "game/net/cmd/GoddessRockCmd.h"

namespace game::goddessRock {

void GoddessRockModel::initialize() {
    using Cmd = GoddessRockCmd;
    const ServiceOptions lenient{.success = SuccessIf::NotZero};
    const auto tell = [this](std::string_view event) {
        return [this, event](const Reply& reply) {
            if (reply.acceptedOrTold())
                dispatch(event, reply.value);
        };
    };
    addService("openGoddessRock", Cmd::DEST, Cmd::OPEN_GODDESS_ROCK, tell("openGoddessRockResult"), lenient);
    addService("openRanking", Cmd::DEST, Cmd::CHECK_ORDER, tell("openRankingResult"), lenient);
    addService(
        "openRule", Cmd::DEST, Cmd::OPEN_RULE,
        [this](const Reply& reply) {
            if (!reply.acceptedOrTold())
                return;
            Value rules = reply.value;
            rules.set("cur_time", reply.request["cur_time"]);
            dispatch("openRuleResult", rules);
        },
        lenient);
    addService("getAward", Cmd::DEST, Cmd::GET_REWARD, &GoddessRockModel::onClaimed,
               {.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .once = true});
}

void GoddessRockModel::onClaimed(const Reply& reply) {
    if (reply.acceptedOrTold())
        sayMessageOf(reply);
    // Load the page and the rules again, whether the claim has succeeded or not. Both show whether the reward
    // was claimed.
    request("openGoddessRock");
    request("openRule", {{"cur_time", curTime}});
}

}  // namespace game::goddessRock
