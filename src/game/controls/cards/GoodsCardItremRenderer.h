// A cell for lists of rewards. It shows a card, or an item with its name and number.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/common/ItemData.h"

namespace game {

/// Raises "Tap" with its data. The list doesn't select the cell.
class GoodsCardItremRenderer : public BaseListItemRenderer {
public:
    /// Sets the format of the number.
    virtual void setTextFormat(int size = 24, Colour color = 0xFFFFFF, bool bold = false,
                               Align align = Align::Left, bool italic = false, bool underline = false,
                               double leading = 0);

protected:
    void initialize() override;
    void touchHandler(Event& event) override { reportTap(event); }
    void commitData() override;

    Ref<BaseCardItemRenderer> baseCardItemRenderer;
    Ref<Image> imgBg;
    Ref<Image> imgGoodsIcon;
    Ref<CustomLabel> lblCount;

private:
    void showCard(const Value& card);
    void showItem(const ItemTraits& item, int count);

    Ref<CustomLabel> lblName;
    Ref<const TextFormat> textFormat;
};

}  // namespace game
