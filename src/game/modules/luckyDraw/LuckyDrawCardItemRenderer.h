// A card of the lottery. Its back can show the price for turning it over.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game::luckyDraw {

/// Raises "Tap" when the player taps it. data() is the card that it shows, or none if it lies face down.
/// While the card is turning over, data() is already the new card.
class LuckyDrawCardItemRenderer : public TapCardItemRenderer {
public:
    /// The glow of the card is added to `glowLayer`, which lies behind all cards.
    LuckyDrawCardItemRenderer(int pos, Ref<Container> glowLayer);

    /// Moves the card and its glow. `middle` is the new position of its centre.
    void moveTo(Point middle);
    /// Shows the card with this id, or the back if `cardId` is 0. If the back was visible before and
    /// `isAnimated` is true, the card turns over in an animation. The price is only visible on the back. If
    /// it is 0, no price is shown.
    void show(int cardId, bool isAnimated, int price);
    void showBack() { show(0, false, 0); }

    /// The position of the card, from 0 to 9, as the server counts it.
    const int pos;

protected:
    void initialize() override;
    void commitData() override;

private:
    void showTurn(double seconds);

    const Ref<Container> glowLayer;
    Ref<Image> glow;
    Ref<Container> pricePlate;
    Ref<CustomLabel> priceLabel;
    int price = 0;
    Ref<Tween> turnTween;
    bool isFaceHidden = false;
};

}  // namespace game::luckyDraw
