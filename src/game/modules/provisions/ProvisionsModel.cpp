/*
 * Keeps the list of tasks and the flag that says whether one of them can be claimed. A claim does
 * not edit a row here: after it succeeds, the whole list is requested again, and the new reply
 * replaces rows and flag together.
 */
#include "game/modules/provisions/ProvisionsModel.h"

#include <algorithm>

#include "game/base/Notices.h"
#include "game/net/cmd/ProvisionsCmd.h"
#include "game/records/provision/ArmyPayRow.h"

namespace game::provisions {

void ProvisionsModel::initialize() {
    rows->setKey("ptask_id");
    // The city sends this request too, so it must not cover the screen.
    addService("get_army_pay_list", ProvisionsCmd::GET_ARMY_PAY_LIST, &ProvisionsModel::onList,
               {.result = ResultAt::None, .coversScreen = false});
    addRequest("get_army_pay_reward", ProvisionsCmd::GET_ARMY_PAY_REWARD, &ProvisionsModel::onReward,
               {.result = ResultAt::TopLevel,
                .success = SuccessIf::NotZero,
                .dropsRepeats = true,
                .reloadService = "get_army_pay_list"});
}

void ProvisionsModel::onList(const Reply& reply) {
    // Without a result, the old rows and flag stay, and no event is raised.
    if (reply.value.isNone())
        return;
    const auto newRows = reply.value["listvo"].records<ArmyPayRow>();
    // Set before the event below, so that a listener which asks "hasArmyPay" gets the new answer.
    // An empty list gives false.
    hasReward =
        std::ranges::any_of(newRows, [](const auto& row) { return row->status == ArmyPayRow::CLAIMABLE; });
    rows->replaceAll(newRows);
    dispatch("openProvisionsResult", reply.value);
}

void ProvisionsModel::onReward() {
    showNotice("provisions_succeed");
    request("get_army_pay_list");
}

}  // namespace game::provisions
