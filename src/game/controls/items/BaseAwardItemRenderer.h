// One thing of a reward, by its code: a card, an item or a currency, with its count. A tap shows its tip.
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
    /// Everything is centred in it, and shrinks where it must. Much lower than a card, it shows no card back.
    explicit BaseAwardItemRenderer(double width = 104, double height = 194) { setSize(width, height); }

protected:
    void initialize() override;
    void draw() override;
    /// Places the parts after a change of size, before they are filled.
    virtual void layout();
    void commitData() override;
    /// The data as a record, also when the server's own object was given.
    virtual Ref<BaseAwardData> dataVO() const;
    virtual void onClickCardHandler(Event& event);
    virtual void onClickItemHandler(Event& event);
    /// Only its parts take touches.
    bool covers(Point) const override { return false; }

    Ref<TapCardItemRenderer> card;
    Ref<TapItemItemRenderer> item;
    Ref<Image> base;
    Ref<Image> imgGrayBg;
    Ref<Image> imgBg;
    Ref<CustomLabel> lblTips;

private:
    void showAward(const BaseAwardData& award);
    void placeAmount(bool isCard);
};

}  // namespace game
