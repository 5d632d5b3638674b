// A list cell for a reward: a card, an item or an amount of a currency. It shows the picture and usually the
// number. A tap shows the tip of the card or item.
//
//     make<List>(cells<BaseAwardItemRenderer>(88, 89), Row{.gap = 6})
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "game/records/common/BaseAwardData.h"

namespace game {

class BaseAwardItemRenderer : public BaseListItemRenderer {
public:
    /// The pictures are centred in the cell, and scaled down if they don't fit. A small cell has no grey card
    /// back.
    explicit BaseAwardItemRenderer(double width = 104, double height = 194) { setSize(width, height); }

protected:
    void initialize() override;
    void draw() override;
    /// Places the parts. It is called after every change of the cell's size, before the parts are filled.
    virtual void layout();
    void commitData() override;
    /// Returns the data as a BaseAwardData, also if the cell was given the server's own object.
    virtual Ref<BaseAwardData> dataVO() const;
    virtual void onClickCardHandler(Event& event);
    virtual void onClickItemHandler(Event& event);
    /// Only the parts of the cell take touches, not the space between them.
    bool covers(Point) const override { return false; }

    Ref<TapCardItemRenderer> card;
    Ref<TapItemItemRenderer> item;
    /// The picture of a currency.
    Ref<Image> base;
    Ref<Image> imgCardBack;
    Ref<Image> imgBg;
    Ref<CustomLabel> lblCaption;

private:
    void showAward(const BaseAwardData& award);
    void placeAmount(bool isCard);
};

}  // namespace game
