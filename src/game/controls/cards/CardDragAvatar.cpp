/*
 * Stacks four images and stretches each to the size of the control. It ignores touches, so it does
 * not get in the way of what lies under the finger.
 */
#include "game/controls/cards/CardDragAvatar.h"

namespace game {

CardDragAvatar::CardDragAvatar(double width, double height, double alpha) {
    setSize(width, height);
    setAlpha(alpha);
    setTouchable(false);
    for (auto& layer : layers)
        layer = add(make<Image>());
}

// The parameters name the box before the flames, but the flames go into the lower layer.
void CardDragAvatar::setSource(Ref<Texture> background, Ref<Texture> cardSource, Ref<Texture> boxSource,
                               Ref<Texture> flames) {
    layers[0]->setTexture(std::move(background));
    layers[1]->setTexture(std::move(cardSource));
    layers[2]->setTexture(std::move(flames));
    layers[3]->setTexture(std::move(boxSource));
    invalidate(Flag::Size);
}

void CardDragAvatar::draw() {
    for (const auto& layer : layers) {
        layer->setWidth(width());
        layer->setHeight(height());
    }
}

}  // namespace game
