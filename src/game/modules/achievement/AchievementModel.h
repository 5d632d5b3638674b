// Loads the player's achievements, and claims the rewards for them.
#pragma once

#include "game/base/Model.h"
#include "game/records/achievement/AchieveInfoVO.h"
#include "game/records/common/BaseAwardData.h"
#include "kit/ListCollection.h"

namespace game::achievement {

/// Returns the rewards in the order in which the screen shows them.
std::vector<Ref<BaseAwardData>> rewardsOf(const AchieveInfoVO& achievement);

/// Raises "openAchievementResult" after new data has been loaded into `classes`.
class AchievementModel : public Model {
public:
    void initialize() override;
    void claim(Ref<AchieveInfoVO> achievement);

    /// The classes of achievements, as AchieveClassInfoVO records.
    const Ref<kit::ListCollection> classes = make<kit::ListCollection>();

private:
    void onOpen(const Reply& reply);
    void onReward(const Reply& reply);

    // The achievements whose rewards the player has tried to claim, by type and quality. The server's reply
    // does not contain the rewards, and the player may tap another button before the reply comes.
    std::map<std::pair<int, int>, Ref<AchieveInfoVO>> requestedAchievements;
};

}  // namespace game::achievement
