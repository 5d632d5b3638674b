// The panel for the next floor: its number, its enemies, and the buttons to begin again on the first floor
// and to get new enemies.
#pragma once

#include <array>

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/common/TowerMainEnemyData.h"
#include "game/records/tower/TowerBattleInfoData.h"

namespace game::tower {

/// Raises the bubbling events "preResetTowerFloorRequest" for a reset, and "forceUpdateDataRequest" for new
/// enemies.
class TowerFloorInfoCanvas : public Control {
public:
    void fillAllFloorInfoData(const TowerBattleInfoData& info);
    /// Shows the enemies of this group. Shows none if `group` is null.
    void fillEnemyCardsData(const Ref<TowerMainEnemyData>& group);

protected:
    void initialize() override;

private:
    Ref<CustomLabel> lblFloor;
    Ref<CustomButton> btnReset;
    std::array<Ref<TapCardItemRenderer>, 3> cards;
};

}  // namespace game::tower
