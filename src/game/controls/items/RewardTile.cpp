/*
 * Lays a dark strip under the caption and fits it again after each change of data.
 */
#include "game/controls/items/RewardTile.h"

namespace game {

void RewardTile::initialize() {
    BaseAwardItemRenderer::initialize();
    strip = addAt(make<Quad>(1, 1, 0x000000, 0.7), indexOf(lblCaption.get()));
    strip->setTouchable(false);
}

void RewardTile::commitData() {
    BaseAwardItemRenderer::commitData();
    const Rect numberArea = lblCaption->bounds();
    // A caption that starts lower than half its height above the bottom of imgBg gets no strip.
    strip->setVisible(!lblCaption->text().empty() &&
                      numberArea.y < imgBg->bounds().bottom() - numberArea.height / 2);
    strip->place(numberArea.x - 3, numberArea.y + 4, numberArea.width + 6, numberArea.height - 7);
}

}  // namespace game
