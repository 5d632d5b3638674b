// Sends the requests for explorations and chests, and reports the rewards.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/explore/DisInfoVO.h"

namespace game::explore {

/// Turns the rewards into BaseAwardData records, which all reward cells can show. Leaves out entries of an
/// unknown type.
std::vector<Ref<BaseAwardData>> toRewards(const std::vector<Ref<DisRSVO>>& entries);

/// It has these services:
/// - "open_discovery" loads the data of the page.
/// - "discovery_proc" starts one exploration, and "discovery_ten_proc" ten.
/// - "get_dis_award" {pose_id} opens a chest. The first chest is 0.
///
/// It raises these events:
/// - "ShowExploreReward" with the server's list of rewards. The receiver reads it with records<DisRSVO>().
/// - "ResetExploreButtonEnable" when an exploration has failed.
/// - "GetDiscoveryAwardReturn" with the number of a chest that was opened.
class ExploreModel : public ActivityPageModel {
public:
    void initialize() override;

private:
    void onExplored(const Reply& reply);
};

}  // namespace game::explore
