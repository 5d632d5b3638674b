// One reward card. While it lies face down, it can show the price for turning it over.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/rooms/CommonItemRenderer.h"

namespace game::copy {

/// The position of this cell is the position of its centre.
class LuckyCommonItemRenderer : public TapCommonItemRenderer {
public:
    explicit LuckyCommonItemRenderer(int pos) : pos(pos) {}

    /// Returns whether the cell contains a card or an item, and not only a back. This is already true while
    /// the card is being turned over.
    bool isRevealed() const;
    /// Shows this card or item, or the back if `entry` is none. There is no animation, and a running one
    /// stops.
    void show(const Value& entry);
    /// Turns the card over. The other side shows this card or item.
    void turnTo(const Value& entry);
    /// Shows a price if the card lies face down. 0 removes the price.
    void showPrice(int price);

    /// The number of the cell in its row, from 0.
    const int pos;

protected:
    void initialize() override;
    void commitData() override;

private:
    void showTurnAt(double seconds);
    void showLight();

    Ref<Container> priceTag, glintArea;
    Ref<Image> imgCurrency, cardLight, glint;
    Ref<CustomLabel> lblPrice;
    Ref<Tween> turnTween, pulseTween;
    bool keepsOldSide = false;
};

}  // namespace game::copy
