// One buff in a unit's tip: its icon, how long it lasts, and what it does.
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
