// A card of the lottery. Face down it may show what turning it costs.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game::luckyDraw {

/// Raises "Tap"; its data is the card that it shows, none for a back.
class LuckyDrawCardItemRenderer : public TapCardItemRenderer {
public:
    /// Its light stands in `lights`, behind all cards.
    LuckyDrawCardItemRenderer(int pos, Ref<Container> lights);

    /// With its middle there, and its light.
    void moveTo(Point middle);
    /// 0 is the back. A back that becomes a card is turned over, if asked to; otherwise it changes at once.
    void show(int card, bool isTurned, int price);
    void showBack() { show(0, false, 0); }

    /// Its place, by which the server knows it.
    const int pos;

protected:
    void initialize() override;
    void commitData() override;

private:
    void pose(double seconds);

    const Ref<Container> lights;
    Ref<Image> glow;
    Ref<Container> plate;
    Ref<CustomLabel> gold;
    int price = 0;
    Ref<Tween> turning;
    bool isFaceHidden = false;
};

}  // namespace game::luckyDraw
