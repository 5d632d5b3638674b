// Asks for explorations and chests, and tells what was won.
#pragma once

#include "game/controls/EventPage.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/explore/DisInfoVO.h"

namespace game::explore {

/// The rewards as all cells of the game know them. What is none is left out.
std::vector<Ref<BaseAwardData>> rewardsOf(const std::vector<Ref<DisRSVO>>& entries);

/// Services: "discovery_proc" and "discovery_ten_proc" explore once and ten times, "get_dis_award" {pose_id} opens a
/// chest, counted from 0.
///
/// Raises "ShowExploreReward" with the DisRSVOs that were won, "ResetExploreButtonEnable" when an exploration has
/// failed, and "GetDiscoveryAwardReturn" with the number of a chest that was opened.
class ExploreModel : public EventPageModel {
public:
    void initialize() override;

private:
    void onDrawn(const Reply& reply);
};

}  // namespace game::explore
