// The picture of a card while the player carries the card from one list to another. It appears when the
// finger moves, or after a short time, and leans in the direction of the movement. If no list accepts the
// card, the picture flies back to its cell.
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/cards/CardDragAvatar.h"

namespace game {

/// Raises two events on the cell from which the card comes: "CardLifted" when the picture appears, and
/// "CardSettled" when the touch is over, or when the card has flown back. Both bubble.
class CarriedCard : public Control {
public:
    /// The textures of the background, the figure, the frame and the flames, if the card has flames.
    using Face = std::array<Ref<Texture>, 4>;

    CarriedCard(DisplayObject* sourceCell, Face face, Value card, Point size);

    /// Lets the card fly back although the list has accepted it. Call this function only in a listener for
    /// "dragDrop".
    static void sendBack(const Event& drop);

private:
    Ref<Control> createPicture(double alpha) const;
    double scaleInList() const { return BaseCardItemRenderer::WIDTH / width(); }
    void onFrame();
    void lift();
    void onComplete(Event& event);
    void flyBack(double alpha, double delay) const;

    const Weak<DisplayObject> sourceCell;
    const Face face;
    const Value card;
    Ref<Container> body;
    Ref<Image> shadow;
    Point lastPosition;
    int frameCount = 0;
    bool isSentBack = false;
};

}  // namespace game
