// A streak of light that moves across a card once. The caller must keep the atlas "lights" loaded.
#pragma once

#include "engine/display/Motion.h"
#include "game/controls/Lights.h"

namespace game {

/// Shows the streak. `face` is the area inside the card's frame, and `delaySeconds` is the time until the
/// start. The streak removes itself at the end.
inline void showSheen(Container& parent, Rect face, double delaySeconds) {
    const auto clipArea = parent.add(make<Container>());
    clipArea->setTouchable(false);
    clipArea->setClip(face);
    const Point middle = face.centre();
    const auto streak = clipArea->add(light("streak", {face.height * 2, face.width * 0.6}, 0xFFFFFF, 0.9),
                                      middle.x - face.width * 1.2, middle.y);
    streak->setRotation(-62);
    moveTo(streak.get(), middle.x + face.width * 1.2, middle.y, 0.28)
        ->setDelay(delaySeconds)
        ->onComplete(clipArea.get(), &Container::dispose);
}

}  // namespace game
