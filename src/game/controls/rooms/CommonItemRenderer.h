// A cell of the size of a card. It shows a card, or an item on the back of a card, or only the back.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

/// Below the card or item stands the `userName` of its record: the player who has won this reward.
class CommonItemRenderer : public BaseCardItemRenderer {
protected:
    void initialize() override;
    void commitData() override;

    Ref<Image> imgIcon;
    Ref<CustomLabel> lblItemName, lblUserName;

private:
    Ref<Image> imgBack, imgItemBorder;
};

/// A cell that a tap does not select. Instead, the cell raises "Tap" with its record.
class TapCommonItemRenderer : public CommonItemRenderer {
protected:
    void touchHandler(Event& event) override { reportTap(event); }
};

}  // namespace game
