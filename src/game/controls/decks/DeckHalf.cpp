#include "game/controls/decks/DeckHalf.h"

#include "game/controls/Lights.h"

namespace game {

void DeckHalf::initialize() {
    setSize(shade->width(), shade->height());
    setTouchable(false);
    shade->setTouchable(false);
    add(panel(Panel::PANEL_TWO), 0, 0, width(), height());
    add(light("glow", {560, 660}, lamp, 0.37), width() / 2, 255);
    welcome = add(light("glow", {560, 660}, 0xFFB040, 0), width() / 2, 255);
    frame = add(panel(Panel::PANEL_TWENTYTWO), -2, -2, width() + 4, height() + 4);
    frame->setAlpha(0);
}

void DeckHalf::setMood(Mood mood) {
    struct Look {
        double shade, light, frame;
    };
    constexpr Look LOOKS[] = {{0.3, 0, 0}, {0.12, 0, 0}, {0, 0, 0}, {0, 0.08, 0.35}, {0, 0.2, 0.9}};
    const Look& look = LOOKS[static_cast<int>(mood)];
    if (change)
        change->cancel();
    change = tween(this, 0.15);
    const auto fade = [&](DisplayObject* part, double alpha) {
        change->animate([part] { return part->alpha(); }, [part](double now) { part->setAlpha(now); }, alpha);
    };
    fade(shade.get(), look.shade);
    fade(welcome.get(), look.light);
    fade(frame.get(), look.frame);
}

}  // namespace game
