// The animation of a card that is turned over: the card rises, turns to its edge, and comes down with its
// other side up.
//
//     turning = tween(this, CardTurn::SECONDS);
//     turning->onUpdate(this, [this](Tween& turn) { CardTurn::pose(*this, turn.elapsed()); });
#pragma once

#include "engine/display/Filter.h"
#include "engine/display/Motion.h"
#include "engine/time/Progress.h"
#include "game/controls/cards/BaseCardItemRenderer.h"

namespace game {

/// The times of the animation, in seconds.
struct CardTurn {
    /// From this time on, the other side of the card is visible.
    static constexpr double EDGE_ON = 0.18;
    static constexpr double SECONDS = 0.62;

    /// Sets the position, the size and the brightness of the card for one moment of the animation. `seconds`
    /// is the time since its start. The card's x and y must be the middle of its place. Returns true while
    /// the card is so bright that no other filter should be set.
    static bool pose(DisplayObject& card, double now) {
        constexpr double WIDTH = BaseCardItemRenderer::WIDTH, HEIGHT = BaseCardItemRenderer::HEIGHT;
        const double lift = ease::out(progressAt(now, 0, 0.1)) - progressAt(now, 0.38, 0.14),
                     size = 1 + 0.09 * lift;
        const double wide = now < EDGE_ON ? 1 - ease::in(progressAt(now, 0.06, 0.12))
                                          : ease::out(progressAt(now, EDGE_ON, 0.2));
        const double white = now < EDGE_ON ? 0 : 0.9 * (1 - progressAt(now, EDGE_ON, 0.14));
        card.setScaleX(size * wide);
        card.setScaleY(size);
        card.setPivot(WIDTH / 2, HEIGHT / 2 + 6 * lift);
        card.setFilter(white > 0 ? ColourFilter::brightness(white) : nullptr);
        return white > 0;
    }
};

}  // namespace game
