// The animation of a card that is turned over: the card rises, rotates until only its edge is visible, and
// comes down with its other side up.
//
//     flipTween = tween(this, CardFlip::SECONDS);
//     flipTween->onUpdate(this, [this](Tween& flip) { CardFlip::applyTo(*this, flip.elapsedSeconds()); });
#pragma once

#include "engine/display/Filter.h"
#include "engine/display/Motion.h"
#include "engine/time/Progress.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

struct CardFlip {
    /// From this time on, the other side of the card is visible.
    static constexpr double EDGE_SECONDS = 0.18;
    /// The time at which the animation ends.
    static constexpr double SECONDS = 0.62;

    /// Sets the pivot, the scale and the filter of the card for one moment of the animation. `seconds` is the
    /// time since its start. The card must be as large as a BaseCardItemRenderer, and its x and y must be the
    /// middle of the area that it covers. Returns true while the filter brightens the card.
    static bool applyTo(DisplayObject& card, double seconds) {
        constexpr double WIDTH = BaseCardItemRenderer::WIDTH, HEIGHT = BaseCardItemRenderer::HEIGHT;
        const double lift = ease::out(progressAt(seconds, 0, 0.1)) - progressAt(seconds, 0.38, 0.14),
                     scale = 1 + 0.09 * lift;
        const double widthFactor = seconds < EDGE_SECONDS ? 1 - ease::in(progressAt(seconds, 0.06, 0.12))
                                                          : ease::out(progressAt(seconds, EDGE_SECONDS, 0.2));
        const double brightness =
            seconds < EDGE_SECONDS ? 0 : 0.9 * (1 - progressAt(seconds, EDGE_SECONDS, 0.14));
        card.setScaleX(scale * widthFactor);
        card.setScaleY(scale);
        card.setPivot(WIDTH / 2, HEIGHT / 2 + 6 * lift);
        card.setFilter(brightness > 0 ? ColourFilter::brightness(brightness) : nullptr);
        return brightness > 0;
    }
};

}  // namespace game
