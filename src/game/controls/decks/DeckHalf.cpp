/*
 * Builds the layers of one half and fades them when the state changes. initialize() creates the
 * light and the frame invisible, and setState() then fades both together with the shade. So
 * setState() needs initialize() to have run.
 */
#include "game/controls/decks/DeckHalf.h"

#include "game/controls/Lights.h"

namespace game {

void DeckHalf::initialize() {
    setSize(shade->width(), shade->height());
    setTouchable(false);
    shade->setTouchable(false);
    add(panel(Panel::PANEL_TWO), 0, 0, width(), height());
    add(light("glow", {560, 660}, lightColour, 0.37), width() / 2, 255);
    acceptLight = add(light("glow", {560, 660}, 0xFFB040, 0), width() / 2, 255);
    frame = add(panel(Panel::PANEL_TWENTYTWO), -2, -2, width() + 4, height() + 4);
    frame->setAlpha(0);
}

void DeckHalf::setState(State state) {
    struct Alphas {
        double shade, light, frame;
    };
    // The rows follow the order of State: the first, OtherReady, darkens this half most, and the
    // last, Ready, lights it most.
    constexpr Alphas ALPHAS[] = {{0.3, 0, 0}, {0.12, 0, 0}, {0, 0, 0}, {0, 0.08, 0.35}, {0, 0.2, 0.9}};
    const Alphas& alphas = ALPHAS[static_cast<int>(state)];
    if (transition)
        transition->cancel();
    transition = tween(this, 0.15);
    const auto fade = [&](DisplayObject* part, double alpha) {
        transition->animate([part] { return part->alpha(); }, [part](double now) { part->setAlpha(now); },
                            alpha);
    };
    fade(shade.get(), alphas.shade);
    fade(acceptLight.get(), alphas.light);
    fade(frame.get(), alphas.frame);
}

}  // namespace game
