#include "game/controls/items/RewardTile.h"

namespace game {

void RewardTile::initialize() {
    BaseAwardItemRenderer::initialize();
    strip = addAt(make<Quad>(1, 1, 0x000000, 0.7), indexOf(lblTips.get()));
    strip->setTouchable(false);
}

void RewardTile::commitData() {
    BaseAwardItemRenderer::commitData();
    const Rect count = lblTips->bounds();
    strip->setVisible(!lblTips->text().empty() && count.y < imgBg->bounds().bottom() - count.height / 2);
    strip->place(count.x - 3, count.y + 4, count.width + 6, count.height - 7);
}

}  // namespace game
