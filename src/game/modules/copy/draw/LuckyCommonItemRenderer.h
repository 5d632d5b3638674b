// A card of the draw. Face down it may show what flipping it costs.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/rooms/CommonItemRenderer.h"

namespace game::copy {

/// Stands with its middle on its place.
class LuckyCommonItemRenderer : public TapCommonItemRenderer {
public:
    explicit LuckyCommonItemRenderer(int pos) : pos(pos) {}

    /// Whether it holds a card or an item.
    bool isRevealed() const;
    /// At once, whatever it was doing.
    void show(const Value& entry);
    /// It holds the entry from now on, and shows it when it has turned.
    void turnTo(const Value& entry);
    /// On a card that lies face down. 0 takes the price away.
    void showPrice(int price);

    /// Its slot in the row.
    const int pos;

protected:
    void initialize() override;
    void commitData() override;

private:
    void showTurn(double seconds);
    void showLight();

    Ref<Container> badge, window;
    Ref<Image> diamond, seam, glint;
    Ref<CustomLabel> lblPrice;
    Ref<Tween> turning, pulsing;
    bool showsBack = false;
};

}  // namespace game::copy
