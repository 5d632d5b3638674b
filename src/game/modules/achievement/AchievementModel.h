// The player's achievements.
#pragma once

#include "game/base/Model.h"
#include "game/records/achievement/AchieveInfoVO.h"
#include "game/records/common/BaseAwardData.h"
#include "kit/ListCollection.h"

namespace game::achievement {

/// In the order in which they are shown.
std::vector<Ref<BaseAwardData>> rewardsOf(const AchieveInfoVO& achievement);

/// Raises "openAchievementResult" when the classes are new.
class AchievementModel : public Model {
public:
    void initialize() override;
    void claim(Ref<AchieveInfoVO> achievement);

    /// Of AchieveClassInfoVO.
    const Ref<kit::ListCollection> classes = make<kit::ListCollection>();

private:
    void onOpen(const Reply& reply);
    void onReward(const Reply& reply);

    // By their numbers: an answer may come after the next claim.
    std::map<std::pair<int, int>, Ref<AchieveInfoVO>> claimed;
};

}  // namespace game::achievement
