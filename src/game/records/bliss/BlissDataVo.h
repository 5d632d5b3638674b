// A group of rewards. Players can claim them when enough players have reached a goal.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

/// One reward of the group.
struct VipShareFreeListVO : engine::Record {
    /// The values of `get`.
    enum ClaimState { NOT_YET, READY, TAKEN };

    std::vector<engine::Ref<BaseAwardData>> reward;
    int get = NOT_YET;
    /// 1 for the additional rewards that only players of VIP 2 and above receive.
    int isFeel = 0;
    /// The player who has reached the goal; empty if the server sends no name.
    std::string name;
    int user_id = 0;
    /// The progress and the goal. Not used for the VIP groups. Whether the reward can be claimed only depends on
    /// `get`.
    int cur = 0;
    int num = 0;
    std::string type;
    RECORD(VipShareFreeListVO, (engine::Record), (reward, get, isFeel, name, user_id, cur, num, type))
};

/// A group of rewards with one goal.
struct BlissDataVo : engine::Record {
    /// For a VIP group: the VIP level that players have to reach.
    int lv = 0;
    /// The number of players who have reached this level, and the number that is needed.
    int cur = 0;
    int num = 0;
    /// "vip", or the kind of goal.
    std::string type;
    std::vector<engine::Ref<VipShareFreeListVO>> awardList;
    /// The period of the rewards, as text; empty if they have no end.
    std::string time_str;
    std::string name;
    /// Not 0 when a reward of this group can be claimed.
    int get = 0;
    RECORD(BlissDataVo, (engine::Record), (lv, cur, num, type, awardList, time_str, name, get))

    bool isVip() const { return type == "vip"; }
};

}  // namespace game
