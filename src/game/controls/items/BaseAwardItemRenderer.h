// One thing of a reward, by its code: a card, an item or a currency, with its count. A tap shows its tip.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/controls/items/BaseItemItemRenderer.h"
#include "game/records/common/BaseAwardData.h"

namespace game {

class BaseAwardItemRenderer : public BaseListItemRenderer {
protected:
    void initialize() override;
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
};

}  // namespace game
