// The next floor: its number, who waits there, and the ways to change that.
#pragma once

#include <array>

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/common/TowerMainEnemyData.h"
#include "game/records/tower/TowerBattleInfoData.h"

namespace game::tower {

/// Bubbles "preResetTowerFloorRequest" and "forceUpdateDataRequest".
class TowerFloorInfoCanvas : public Control {
public:
    void fillAllFloorInfoData(const TowerBattleInfoData& info);
    /// Null shows nobody.
    void fillEnemyCardsData(const Ref<TowerMainEnemyData>& group);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> heading;
    Ref<CustomButton> reset;
    std::array<Ref<TapCardItemRenderer>, 3> cards;
};

}  // namespace game::tower
