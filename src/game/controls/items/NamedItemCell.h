// A list cell for an item. The data of the cell is only the item's id. The cell shows the item in a frame,
// with the name below. A tap shows the item's tip.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/BaseItemItemRenderer.h"

namespace game {

class NamedItemCell : public BaseListItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<TapItemItemRenderer> icon;
    Ref<CustomLabel> caption;
};

}  // namespace game
