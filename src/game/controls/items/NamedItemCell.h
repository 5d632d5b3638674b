// An item by its id, on a frame, with its name below. A tap shows its tip.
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
