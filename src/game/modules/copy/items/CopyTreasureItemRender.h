// One possible reward of a treasure cave. Its data has `item_id` and `item_num`.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/BaseItemItemRenderer.h"

namespace game::copy {

class CopyTreasureItemRender : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> background;
    Ref<TapItemItemRenderer> icon;
    Ref<CustomLabel> lblCount;
};

}  // namespace game::copy
