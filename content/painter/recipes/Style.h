// Colours, frames, letters and other parts that many pictures use. They make all pictures look alike.
#pragma once

#include "content/painter/Canvas.h"

namespace painter {

/// The colours of metals and of dark wood, for gradients from top to bottom.
inline const std::vector<Colour> GOLD{0xfbe6a2, 0xd9a441, 0x8a5a1e, 0xe9c46a};
inline const std::vector<Colour> BRONZE{0xb98a4e, 0x7c5327, 0x53351a, 0x8f683a};
inline const std::vector<Colour> STEEL{0xc9c4ba, 0x8c877e, 0x5b5751, 0x9d978c};
inline const std::vector<Colour> WALNUT{0x3d2c1d, 0x2d1f14, 0x20160e};

/// Three shades of one colour. Things are lit from above, so `light` is for their upper part and `dark` for
/// their lower part.
struct Shades {
    Colour light, middle, dark;
};

/// Returns the shades of a colour such as "red". Throws when it doesn't know the name.
Shades shadesOf(const std::string& name);
/// Returns the colours of gold, bronze or steel. Throws when it doesn't know the name.
std::vector<Colour> metalColours(const std::string& name);

/// Draws a metal band along the inside of a box. A dark line on each side makes it visible on every
/// background.
void drawRim(Canvas& canvas, const Box& box, double radius, double width, const std::vector<Colour>& colours);
/// Draws a shining plate with round corners, such as a button. A pressed one is darker.
void drawShinyPlate(Canvas& canvas, const Box& box, double radius, const Shades& colours,
                    bool isPressed = false);
/// Returns the height with which an emoji stands exactly on the ground: twice the distance from its middle to
/// its lowest visible pixel, as a share of its longer side. Faint pixels don't count.
double relativeHeightOf(const std::string& emoji);
/// Draws an emoji that stands on `feet`. The light comes from above: the upper edge is bright, and the lower
/// part is dark.
void drawStandingEmoji(Canvas& canvas, const std::string& emoji, Point feet, double size, const Pose& pose);
/// Draws faint lines along a wooden surface.
void drawWoodGrain(Canvas& canvas, const Box& box, double strength, unsigned seed = 7);
/// Draws a text with shining letters, as large as the box allows.
void drawHeadline(Canvas& canvas, const std::string& text, const Box& box, const Shades& colours);

}  // namespace painter
