// A cell as large as a card for a card, an item on a card's back, or the back alone.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

/// Below an entry of a draw stands who has won it.
class CommonItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

    Ref<Image> imgIcon;
    Ref<CustomLabel> lblItemName, lblUserName;

private:
    Ref<Image> imgBack, imgItemBorder;
};

/// Raises "Tap" with its record instead of being selected.
class TapCommonItemRenderer : public CommonItemRenderer {
protected:
    void touchHandler(Event& event) override { reportTap(event); }
};

}  // namespace game
