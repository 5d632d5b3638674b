// Sends the requests for explorations and chests, and reports the rewards.
#pragma once

#include "game/controls/ActivityPage.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/explore/DisInfoVO.h"

namespace game::explore {

/// Turns the rewards into BaseAwardData records, which all reward cells can show. Leaves out entries of an
/// unknown type.
std::vector<Ref<BaseAwardData>> toRewards(const std::vector<Ref<DisRSVO>>& entries);

/// It has the services "open_discovery" for the data of the page, "discovery_proc" for one exploration,
/// "discovery_ten_proc" for ten, and "get_dis_award" {pose_id} to open a chest. The chests are counted from
/// 0.
///
/// It raises "ShowExploreReward" with the rewards as DisRSVO records, "ResetExploreButtonEnable" when an
/// exploration has failed, and "GetDiscoveryAwardReturn" with the number of a chest that was opened.
class ExploreModel : public ActivityPageModel {
public:
    void initialize() override;

private:
    void onExplored(const Reply& reply);
};

}  // namespace game::explore
