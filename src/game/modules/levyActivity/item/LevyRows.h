// The rows of the list that shows how often the player must shake the money tree to get a certain number of
// packs.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game::levyActivity {

/// Shows one tier: the shakes that it needs, and its packs. The text is green if the player has reached the
/// tier. The data is {lv, count, num, isMyself}: the number of the tier, the shakes, the packs, and whether
/// the player has reached the tier.
class NumListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Quad> background;
    Ref<CustomLabel> shakesLabel, packsLabel;
};

}  // namespace game::levyActivity
