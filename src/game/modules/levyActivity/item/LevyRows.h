// The rows of the list that shows how many packs the player earns for how many shakes of the money tree.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game::levyActivity {

/// Shows one tier {lv, count, num, isMyself}: its number, the shakes that it needs, its packs, and whether
/// the player has reached it.
class NumListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Quad> background;
    Ref<CustomLabel> shakesLabel, packsLabel;
};

}  // namespace game::levyActivity
