/*
 * Binds four request names to the server's commands, and turns the replies into events. A claim
 * ends by requesting the page and the rules again, so their new state arrives through the same
 * events as on opening.
 */
#include "game/modules/goddessRock/GoddessRockModel.h"

#include "game/base/Notices.h"
#include "game/net/cmd/GoddessRockCmd.h"

namespace game::goddessRock {

void GoddessRockModel::initialize() {
    using Cmd = GoddessRockCmd;
    const ServiceOptions serviceOptions{.success = SuccessIf::NotZero};
    // The handler keeps only a view of the event's name, so pass a string literal or other text
    // that outlives the model.
    const auto handlerRaising = [this](std::string_view event) {
        return [this, event](const Reply& reply) {
            if (reply.acceptedOrShowRefusal())
                dispatch(event, reply.value);
        };
    };
    addService("openGoddessRock", Cmd::OPEN_GODDESS_ROCK, handlerRaising("openGoddessRockResult"),
               serviceOptions);
    addService("openRanking", Cmd::CHECK_ORDER, handlerRaising("openRankingResult"), serviceOptions);
    addRequest(
        "openRule", Cmd::OPEN_RULE,
        [this](const Reply& reply) {
            // The hour is taken from the request. GodRockRuleWin::setData() compares it with the
            // selected tab, and ignores the rules of another hour.
            Value rules = reply.value;
            rules.set("cur_time", reply.request["cur_time"]);
            dispatch("openRuleResult", rules);
        },
        serviceOptions);
    addService("getAward", Cmd::GET_REWARD, &GoddessRockModel::onClaimed,
               {.result = ResultAt::TopLevel, .success = SuccessIf::NotZero, .dropsRepeats = true});
}

void GoddessRockModel::onClaimed(const Reply& reply) {
    if (reply.acceptedOrShowRefusal())
        showMessageOf(reply);
    // Load the page and the rules again, whether the claim has succeeded or not. Both show whether the reward
    // was claimed.
    request("openGoddessRock");
    // GoddessRockController::claimReward() sets `curTime` before it sends the claim. Otherwise the
    // rules of a former hour would be loaded here.
    request("openRule", {{"cur_time", curTime}});
}

}  // namespace game::goddessRock
