/*
 * Builds the darkness from four black quads that leave the hole free, and lays a border picture
 * around the hole. The setters and flashBorder mark the data as changed; draw then places the
 * quads and decides whether the border is seen. The objects come from initialize, which has to run
 * before flashBorder and draw.
 */
#include "game/modules/newGuide/parts/NewGuideOverlay.h"

#include "engine/display/Motion.h"
#include "game/controls/Create.h"
#include "game/manager/GameConfig.h"

namespace game::newGuide {

namespace {

/// The border lies outside the hole, so that it does not cover the control.
constexpr double BORDER_WIDTH = 20;

}  // namespace

void NewGuideOverlay::initialize() {
    setSize(GameConfig::gameWidth, GameConfig::gameHeight);
    for (auto& side : sides)
        side = add(make<Quad>(1, 1, 0x000000));
    border = add(picture("guide-hole", "scene", {32, 32, 8, 8}));
    border->setTouchable(false);
    border->setName("guideHole");
}

void NewGuideOverlay::setHollowRectangle(const Rect& newHole, double newAlpha) {
    update(this, hole_, newHole, Flag::Data);
    update(this, alpha, newAlpha, Flag::Data);
}

void NewGuideOverlay::setBorderVisible(bool isVisible) {
    update(this, hasBorder, isVisible, Flag::Data);
}

// An earlier blink is cancelled first, so that two tweens do not fight over the opacity. The
// redraw at the end lets draw hide the border again if the darkness is invisible.
void NewGuideOverlay::flashBorder() {
    if (flashTween)
        flashTween->cancel();
    border->setAlpha(0);
    flashTween = fadeTo(border.get(), 1, 0.2);
    flashTween->setRepeat(4)->setReverse()->onComplete(this, [this] {
        border->setAlpha(1);
        invalidate(Flag::Data);
    });
    invalidate(Flag::Data);
}

void NewGuideOverlay::draw() {
    const double screenWidth = width(), screenHeight = height();
    const bool hasHole = !hole_.isEmpty();
    // These are the areas above, below, left and right. On a 960 by 640 screen, the hole {100,
    // 200, 50, 40} leaves heights of 200 and 400 and widths of 100 and 810.
    const Rect areas[] = {{0, 0, screenWidth, hasHole ? hole_.y : screenHeight},
                          {0, hole_.bottom(), screenWidth, screenHeight - hole_.bottom()},
                          {0, hole_.y, hole_.x, hole_.height},
                          {hole_.right(), hole_.y, screenWidth - hole_.right(), hole_.height}};
    for (std::size_t i = 0; i < sides.size(); ++i) {
        const Rect& area = areas[i];
        // Without a hole, the first quad covers the whole screen and the others are hidden. The
        // opacity plays no part, so that invisible quads still block touches.
        sides[i]->setVisible((i == 0 || hasHole) && !area.isEmpty());
        sides[i]->setAlpha(alpha);
        if (sides[i]->isVisible())
            sides[i]->place(area.x, area.y, area.width, area.height);
    }
    const bool isFlashing = flashTween && !flashTween->isDone();
    border->setVisible(hasHole && (isFlashing || (hasBorder && alpha > 0)));
    border->place(hole_.x - BORDER_WIDTH, hole_.y - BORDER_WIDTH, hole_.width + 2 * BORDER_WIDTH,
                  hole_.height + 2 * BORDER_WIDTH);
}

}  // namespace game::newGuide
