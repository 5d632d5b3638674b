/*
 * Fills a small list cell with the icon of its buff, and hides the icon when the cell holds no
 * BuffData.
 */
#include "game/modules/battle/hand/BattleBuffItemRenderer.h"

#include "game/controls/fighters/BattleBuffControls.h"

namespace game::battle {

BattleBuffItemRenderer::BattleBuffItemRenderer() : icon(add(make<Image>())) {
    setSize(20, 20);
}

void BattleBuffItemRenderer::commitData() {
    const auto buff = data().as<BuffData>();
    icon->setVisible(buff != nullptr);
    if (buff)
        showBuffIcon(*icon, *buff, width());
}

}  // namespace game::battle
