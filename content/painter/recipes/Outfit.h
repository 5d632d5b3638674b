// What the characters wear: their colours, their hats and beards, and the things on their backs.
#pragma once

#include "content/painter/Catalogue.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Style.h"

namespace painter {

/// The colour of all lines around a character's body, his clothes and his weapons.
inline const Colour INK{0x1f0e0a};

/// The colours that a character wears. `words` describes his clothes, as in the list of characters.
struct Outfit {
    Shades cloth, trim;
    /// From the upper edge of a piece of metal to its lower edge
    std::vector<Colour> metal;
    Colour fur;
    const Arguments& words;

    /// The kind of clothes, a name from the list in Heroes.cpp
    std::string wear() const { return words.text("wear", "armour"); }
    /// Whether the clothes hide his legs.
    bool isLong() const { return wear() == "robe" || wear() == "dress"; }
    /// The width of the body. A strong or fat character has more than 1.
    double build() const { return words.number("build", 1); }
    Paint metalPaint(double top, double bottom) const {
        return gradientBetween(top, bottom, {metal[0].lighter(0.3), metal[0], metal[1], metal[2], metal[3]});
    }
};

inline Paint goldPaint(double top, double bottom) {
    return gradientBetween(top, bottom, GOLD);
}
/// Returns a paint for cloth whose middle has this x.
inline Paint clothPaint(const Shades& colours, double halfWidth, double middleX = 0) {
    return Paint::horizontalGradient(
        {middleX - halfWidth, 0, 2 * halfWidth, 1},
        {colours.middle, colours.light, colours.middle, colours.middle.darker(0.15), colours.dark});
}

/// Draws what is behind a character who stands on (0, 0): his cape, wings, a quiver or a chair.
void drawBack(Canvas& c, const Outfit& outfit);
/// Draws what is in front of his feet: the wheels of his chair, or the ship on which he stands.
void drawVehicle(Canvas& c, const Outfit& outfit);
/// Draw his beard and his hat on a head as drawHead() draws it.
void drawBeard(Canvas& c, const Outfit& outfit);
void drawHat(Canvas& c, const Outfit& outfit);

}  // namespace painter
