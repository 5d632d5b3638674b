#include "game/modules/newGuide/parts/NewGuideOverlay.h"

#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"

namespace game::newGuide {

namespace {

/// The border lies outside the hole, so that it does not cover the control.
constexpr double SEAM = 20;

}  // namespace

void NewGuideOverlay::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    for (auto& side : sides)
        side = add(make<Quad>(1, 1, 0x000000));
    seam = add(picture("guide-hole", "scene", {32, 32, 8, 8}));
    seam->setTouchable(false);
}

void NewGuideOverlay::setHollowRectangle(const Rect& newHole, double newAlpha) {
    update(this, hole, newHole, Flag::Data);
    update(this, alpha, newAlpha, Flag::Data);
}

void NewGuideOverlay::setSeamVisible(bool isVisible) {
    update(this, hasSeam, isVisible, Flag::Data);
}

void NewGuideOverlay::draw() {
    const double wide = width(), high = height();
    const bool hasHole = !hole.isEmpty();
    const Rect places[] = {{0, 0, wide, hasHole ? hole.y : high},
                           {0, hole.bottom(), wide, high - hole.bottom()},
                           {0, hole.y, hole.x, hole.height},
                           {hole.right(), hole.y, wide - hole.right(), hole.height}};
    for (std::size_t i = 0; i < sides.size(); ++i) {
        const Rect& at = places[i];
        sides[i]->setVisible((i == 0 || hasHole) && !at.isEmpty());
        sides[i]->setAlpha(alpha);
        if (sides[i]->isVisible())
            sides[i]->place(at.x, at.y, at.width, at.height);
    }
    seam->setVisible(hasSeam && hasHole && alpha > 0);
    seam->place(hole.x - SEAM, hole.y - SEAM, hole.width + 2 * SEAM, hole.height + 2 * SEAM);
}

}  // namespace game::newGuide
