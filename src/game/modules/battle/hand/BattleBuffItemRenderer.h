// The icon of a buff, as a cell.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"

namespace game::battle {

class BattleBuffItemRenderer : public BaseListItemRenderer {
public:
    BattleBuffItemRenderer();

protected:
    void commitData() override;

private:
    const Ref<Image> icon;
};

}  // namespace game::battle
