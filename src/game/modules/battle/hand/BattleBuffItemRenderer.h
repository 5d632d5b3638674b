// A cell with the icon of a buff. Its data is a BuffData.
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
