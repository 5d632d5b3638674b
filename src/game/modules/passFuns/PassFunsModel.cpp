/*
 * Registers the requests of the dice board and turns their replies into events. The requests that
 * load data raise an event only if the reply has the expected form. Those that end a task share
 * onTaskOver(), which shows the rewards and then informs the view. One throw leads to two
 * requests, because onThrow() also asks for the task.
 */
#include "game/modules/passFuns/PassFunsModel.h"

#include "game/modules/passFuns/BoardRewards.h"
#include "game/net/cmd/PassFunsCmd.h"
#include "game/records/passFuns/PassFunsInfoVO.h"
#include "game/records/passFuns/PassFunsTaskVO.h"

namespace game::passFuns {

using Cmd = PassFunsCmd;

void PassFunsModel::initialize() {
    // The first set of options is for requests that only load data, the second for those that
    // change the player's state. The latter name "openPassFunsView" for reloading, since its reply
    // describes the whole board.
    constexpr ServiceOptions QUERY_OPTIONS{.result = ResultAt::None},
        CHANGE_OPTIONS{.dropsRepeats = true, .reloadService = "openPassFunsView"};
    addService(
        "openPassFunsView", Cmd::MAIN_INFO,
        [this](const Reply& reply) {
            if (const auto board = reply.value.to<PassFunsInfoVO>())
                dispatch("openView", board);
        },
        QUERY_OPTIONS);
    addService(
        "openTaskCanvas", Cmd::GET_TASK,
        [this](const Reply& reply) {
            if (const auto task = reply.value.to<PassFunsTaskVO>())
                dispatch("openTaskCanvaCallback", task);
        },
        QUERY_OPTIONS);
    addService("openAwardView", Cmd::SHOW_TASK_AWARD,
               [this](const Reply& reply) {
                   // A reply that is not a list raises no event, so the pop-up with the contents
                   // of a box does not open.
                   if (reply.value.isArray())
                       dispatch("openAwardView", reply.value);
               },
               {.result = ResultAt::None, .bringsList = true});
    addRequest("throwProc", Cmd::THROW_PROC, &PassFunsModel::onThrow, CHANGE_OPTIONS);
    addRequest("giveUpTask", Cmd::DROP_TASK, &PassFunsModel::onTaskOver, CHANGE_OPTIONS);
    // Finishing a task this way costs the player something, so this request has its own notice for
    // a missing reply.
    addRequest("finishTask", Cmd::FINISH_TASK, &PassFunsModel::onTaskOver,
               {.dropsRepeats = true,
                .unansweredNotice = UnansweredNotice::MaybePaid,
                .reloadService = "openPassFunsView"});
    addRequest("onGetAward", Cmd::GET_TASK_AWARD, &PassFunsModel::onTaskOver, CHANGE_OPTIONS);
}

// Shows the result of the throw. The task of the new square is requested now, while the die still rolls.
void PassFunsModel::onThrow(const Reply& reply) {
    dispatch("throwProcCallback", reply.value.to<PassFunsThrowInfoVO>());
    request("openTaskCanvas");
}

void PassFunsModel::onTaskOver(const Reply& reply) {
    // If no reward is left to show, this opens nothing, and the event below still closes the task
    // panel.
    showBoardRewards(reply.value["award_list"]);
    dispatch("giveUpTaskCallback");
}

}  // namespace game::passFuns
