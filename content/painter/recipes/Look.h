// What makes all pictures belong together: walnut, gold, and light from above.
#pragma once

#include "content/painter/Canvas.h"

namespace painter {

inline const std::vector<Colour> GOLD{0xfbe6a2, 0xd9a441, 0x8a5a1e, 0xe9c46a};
inline const std::vector<Colour> BRONZE{0xb98a4e, 0x7c5327, 0x53351a, 0x8f683a};
inline const std::vector<Colour> STEEL{0xc9c4ba, 0x8c877e, 0x5b5751, 0x9d978c};
inline const std::vector<Colour> WALNUT{0x3d2c1d, 0x2d1f14, 0x20160e};

/// The three shades of a gem or a button: lit edge, body, depth.
struct Gem {
    Colour light, body, deep;
};

Gem gem(const std::string& name);
std::vector<Colour> metal(const std::string& name);

/// A metal band along the edge, with a dark line on each side so that it stands out on any ground.
void drawRim(Canvas& canvas, const Box& box, double radius, double width, const std::vector<Colour>& metal);
void drawGem(Canvas& canvas, const Box& box, double radius, const Gem& gem, bool pressed = false);
/// The height of a figure whose longer side is 1: wide ones must not hover, and faint tips must not sink one.
double heightOf(const std::string& emoji);
/// A figure on its feet, warm at the top and dark at the ground; the low sun catches its upper edge.
void drawBody(Canvas& canvas, const std::string& emoji, Point feet, double size, const Pose& pose);
/// What is green on the picture turns red, and all else stays: the dragon of fire.
void redden(Canvas& canvas);
/// Faint streaks along the wood.
void drawGrain(Canvas& canvas, const Box& box, double strength, unsigned seed = 7);
/// Shining letters, as large as the box allows.
void drawHeadline(Canvas& canvas, const std::string& text, const Box& box, const Gem& gem);

}  // namespace painter
