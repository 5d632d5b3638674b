// The text colours for the brown leather background of pop-ups. All of them are light. Put dark text on a
// parchment(), and long texts with many colours on a dark panel, panel(Panel::PANEL_EIGHTTEEN).
//
//     add(label(22, Ink::PLAIN, text("lantern_hint")), 40, 80);
//     price->setText(coloured(readableOnLeather(0xFF0000), "500"));
#pragma once

#include "engine/display/Geometry.h"

namespace game {

struct Ink {
    /// For normal text. readableOnLeather() also returns this colour for black text.
    static constexpr engine::Colour PLAIN = 0xFFF4DC;
    /// For headings and names.
    static constexpr engine::Colour ACCENT = 0xFFDF80;
    static constexpr engine::Colour GOOD = 0xA8F58A;
    static constexpr engine::Colour BAD = 0xFFB0A0;
};

/// Returns the same colour, but light enough to be readable on leather. Black and dark grey become
/// Ink::PLAIN.
engine::Colour readableOnLeather(engine::Colour colour);

}  // namespace game
