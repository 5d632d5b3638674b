// The rows of the ladder.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"

namespace game::levyActivity {

/// Shows {lv, count, num, isMyself}; the last says that the tier is reached.
class NumListItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Quad> strip;
    Ref<CustomLabel> shakes, packs;
};

}  // namespace game::levyActivity
