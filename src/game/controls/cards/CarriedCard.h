// A card on its way from one list to another. It lifts off its tile once the touch is more than a tap, leans
// into the motion, and flies back when nobody takes it.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/cards/CardDragAvatar.h"

namespace game {

/// Raises "CardLifted" on its tile, and "CardSettled" when the card is taken or back; both bubble.
class CarriedCard : public Control {
public:
    /// Background, figure and frame.
    using Face = std::array<Ref<Texture>, 3>;

    CarriedCard(DisplayObject* tile, Face face, Value card, Point size);

    /// Says inside "dragDrop" that the card was turned down after all.
    static void sendBack(const Event& drop);

private:
    Ref<Control> makeFace(double alpha) const;
    double restingScale() const { return BaseCardItemRenderer::WIDTH / width(); }
    void follow();
    void lift();
    void onComplete(Event& event);
    void flyBack(double alpha, double delay) const;

    const Weak<DisplayObject> tile;
    const Face face;
    const Value card;
    Ref<Container> body;
    Ref<Image> shadow;
    Point last;
    int frames = 0;
    bool isRefused = false;
};

}  // namespace game
