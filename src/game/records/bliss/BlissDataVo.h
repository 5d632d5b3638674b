// What all players get when some of them reach a goal.
#pragma once

#include "game/records/common/BaseAwardData.h"

namespace game {

/// One reward of a group.
struct VipShareFreeListVO : engine::Record {
    enum Get { NOT_YET, READY, TAKEN };

    std::vector<engine::Ref<BaseAwardData>> reward;
    int get = NOT_YET;
    /// 1 for what players of VIP 2 and above get on top
    int isFeel = 0;
    /// Who reached it, if the server names one
    std::string name;
    int user_id = 0;
    /// Outside the VIP groups: what has been reached, and what it takes
    int cur = 0;
    int num = 0;
    std::string type;
    RECORD(VipShareFreeListVO, (engine::Record), (reward, get, isFeel, name, user_id, cur, num, type))
};

struct BlissDataVo : engine::Record {
    /// The VIP level, how many players of it there are, and how many it takes
    int lv = 0;
    int cur = 0;
    int num = 0;
    /// "vip", or the kind of goal
    std::string type;
    std::vector<engine::Ref<VipShareFreeListVO>> awardList;
    /// Until when it runs; empty for ever
    std::string time_str;
    std::string name;
    /// Whether a reward waits in it
    int get = 0;
    RECORD(BlissDataVo, (engine::Record), (lv, cur, num, type, awardList, time_str, name, get))

    bool isVip() const { return type == "vip"; }
};

}  // namespace game
