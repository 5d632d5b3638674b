// A list cell for an item. Its data is the item's id. It shows the item in a frame with the name below. A tap
// shows the item's tip.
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
