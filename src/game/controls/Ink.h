// How words stand on the leather of pop-ups: always light. Dark writing belongs on parchment(), and a long
// text in many colours in a dark well, panel(Panel::PANEL_EIGHTTEEN), where every colour keeps its strength.
//
//     add(label(22, Ink::PLAIN, text("lantern_hint")), 40, 80);
//     price->setText(coloured(onLeather(0xFF0000), "500"));
#pragma once

#include "engine/display/Geometry.h"

namespace game {

struct Ink {
    /// Takes the place of black.
    static constexpr engine::Colour PLAIN = 0xFFF4DC;
    /// Headings and names.
    static constexpr engine::Colour ACCENT = 0xFFDF80;
    static constexpr engine::Colour GOOD = 0xA8F58A;
    static constexpr engine::Colour BAD = 0xFFB0A0;
};

/// The same hue, light enough to be read on leather. Black and dark greys become Ink::PLAIN.
engine::Colour onLeather(engine::Colour colour);

}  // namespace game
