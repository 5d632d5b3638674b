/*
 * Registers the services of the page and turns their replies into events. Both kinds of
 * exploration end in onExplored(), while a chest has its own handler. After a success, the event
 * is raised first and the page's data is refreshed second.
 */
#include "game/modules/explore/ExploreModel.h"

#include "game/net/cmd/ExploreCmd.h"

namespace game::explore {

std::vector<Ref<BaseAwardData>> toRewards(const std::vector<Ref<DisRSVO>>& entries) {
    std::vector<Ref<BaseAwardData>> rewards;
    for (const auto& entry : entries) {
        const auto reward = make<BaseAwardData>();
        // A currency uses its sourc_type as the type. An entry of an unknown kind keeps an empty
        // type, by which it is left out below.
        if (entry->item_type == DisRSVO::CURRENCY)
            reward->type = entry->sourc_type;
        else if (entry->item_type == DisRSVO::CARD || entry->item_type == DisRSVO::ITEM)
            reward->type = entry->item_type == DisRSVO::CARD ? "card" : "item";
        reward->id = entry->item_id;
        reward->num = entry->item_num;
        if (!reward->type.empty())
            rewards.push_back(reward);
    }
    return rewards;
}

void ExploreModel::initialize() {
    using Cmd = ExploreCmd;
    const ServiceOptions purchaseOptions{
        .success = SuccessIf::NotZero, .dropsRepeats = true, .reloadService = "open_discovery"};
    addOpenRequest("open_discovery", Cmd::OPEN_DISCOVERY, {.result = ResultAt::None});
    addService("discovery_proc", Cmd::DISCOVERY_PROC, &ExploreModel::onExplored, purchaseOptions);
    addService("discovery_ten_proc", Cmd::DISCOVERY_TEN_PROC, &ExploreModel::onExplored, purchaseOptions);
    addRequest(
        "get_dis_award", Cmd::GET_DIS_AWARD,
        [this](const Reply& reply) {
            dispatch("GetDiscoveryAwardReturn", reply.request["pose_id"]);
            // The page shows how much gold the player has, and the chest may have contained some.
            refresh();
        },
        purchaseOptions);
}

void ExploreModel::onExplored(const Reply& reply) {
    // The view disables its buttons when one is tapped. Without this event, they would stay
    // disabled after a refusal until the page is shown again.
    if (!reply.acceptedOrShowRefusal())
        return dispatch("ResetExploreButtonEnable");
    dispatch("ShowExploreReward", reply.value["rs_list"]);
    refresh();
}

}  // namespace game::explore
