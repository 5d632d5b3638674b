// One buff in the details of a unit: its icon, its remaining rounds, and its effect.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/modules/battle/hand/BattleBuffItemRenderer.h"
#include "game/records/common/BuffData.h"

namespace game::battle {

class BattleBuffTipItemRenderer : public Control {
public:
    BattleBuffTipItemRenderer();
    void setData(const BuffData& buff);

private:
    Ref<BattleBuffItemRenderer> icon;
    Ref<CustomLabel> title;
    Ref<CustomLabel> description;
};

}  // namespace game::battle
