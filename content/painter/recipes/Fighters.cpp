// The units on the board, and the marks on the ground below them. The game moves a unit's whole picture when
// it attacks, so two frames are enough: with the weapon raised, and when it hits.
#include <algorithm>
#include <array>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Characters.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/Light.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

/// The distance from the middle of a frame down to the feet, in pixels.
constexpr double FEET_OFFSET = 37;
const Colour OUTLINE{0x1a0a12, 0.95};

// Returns the factor that makes an emoji look to the right. Most emoji look to the left; the bow is an
// exception.
double mirrorFactorOf(const std::string& emoji) {
    return emoji == "🏹" ? 1 : -1;
}

// Recipe fighter EMOJI QUALITY [breath=0..2] [blow=raise|strike] [lift=PIXELS]: a unit that looks to the
// right. QUALITY, from 1 to 6, decides how large it is. `breath` makes it slightly lower, and `blow` shows a
// part of its attack, for animations. `lift` raises it, to leave space for a name below its feet.
void paintFighter(Canvas& canvas, const Arguments& arguments) {
    const std::string emoji = arguments.text(0);
    const double quality = std::clamp(arguments.number(1), 1.0, 6.0), breath = arguments.number("breath");
    const Point feet{canvas.width() / 2.0, canvas.height() / 2.0 + FEET_OFFSET - arguments.number("lift")};
    // An emoji has no weapon: its frames are equal.
    const Blow blow = blowOf(arguments);
    if (isCharacter(emoji))
        // The plate with his numbers hides his feet, so they can be a little lower.
        return drawHero(canvas, emoji, {feet.x, feet.y + 6}, 0.29 + 0.008 * quality,
                        {.headScale = 1.12, .breath = 2 * breath, .blow = blow});
    // A taller unit would hide the numbers of the row above, so only wide ones reach their full size.
    constexpr double MAX_HEIGHT = 92;
    constexpr std::array SIZES{81.0, 84.0, 88.0, 93.0, 99.0, 110.0};
    const double size = std::min(SIZES[std::size_t(quality) - 1], MAX_HEIGHT / relativeHeightOf(emoji));
    const double stretch = 1 - 0.017 * breath;
    drawStandingEmoji(canvas, emoji, feet, size, {0, mirrorFactorOf(emoji), stretch, OUTLINE, size * 0.017});
}

// Recipe wing SHARE back=SHAPE fur=COLOUR: the wings on a general's back, whose shapes are in Backs.cpp.
// SHARE says how far they are folded. The frame is as large as the general's, so both are shown at the same
// position.
void paintWing(Canvas& canvas, const Arguments& arguments) {
    constexpr double SIZE = 0.38;
    const Shades cloth = shadesOf("white");
    const Outfit wings{cloth, cloth, {}, arguments.colour("fur", 0xffffff), arguments};
    drawAt(canvas, {canvas.width() / 2.0, canvas.height() / 2.0 + 25},
           {SIZE * (1 - arguments.number(0)), SIZE}, [&] { drawBack(canvas, wings); });
}

// Recipe footshadow: the shadow below a unit, darkest in the middle.
void paintFootShadow(Canvas& canvas, const Arguments&) {
    const double radius = canvas.width() / 2.0;
    cairo_translate(canvas.pen(), radius, canvas.height() / 2.0);
    cairo_scale(canvas.pen(), 1, canvas.height() / 2.0 / radius);
    canvas.circle({0, 0}, radius)
        .fill(Paint::radialGradient({0, 0}, radius, {{0x06020a, 0.62}, {0x06020a, 0.5}, {0x06020a, 0}}));
}

// Recipe groundring COLOUR: a ring of light on the ground, for strong units.
void paintGroundRing(Canvas& canvas, const Arguments& arguments) {
    const Colour colour = shadesOf(arguments.text(0)).light;
    const Box box = canvas.box().inset(6);
    drawGlow(canvas, {box.middleX(), box.middleY()}, box.width / 2, box.height / 2, colour, 0.3);
    canvas.oval(box).stroke(colour.withAlpha(0.16), 10).stroke(colour.withAlpha(0.36), 5);
    canvas.stroke(colour.lighter(0.6).withAlpha(0.9), 1.8);
}

// Recipe footplate edge=COLOUR: the plate behind a unit's numbers. It is dark, but its colour and its bright
// edge show at a glance for which side the unit fights.
void paintFootPlate(Canvas& canvas, const Arguments& arguments) {
    const Colour edge = arguments.colour("edge", 0xffffff);
    const Box box = canvas.box().inset(1.5);
    canvas.box(box, 8).stroke(Colour(0x0c060e, 0.86), 3).fill(down({edge.darker(0.6), edge.darker(0.78)}));
    canvas.box(box.inset(0.8), 7.2)
        .stroke(Paint::verticalGradient(box, {edge.lighter(0.35), edge, edge.lighter(0.25)}), 2.6);
}

// Recipe boardcell [lit|chosen]: a square of the board. The normal one is white, and the game gives it the
// colour of its side. "lit" is gold, for squares on which a card may be played. "chosen" is green, for the
// one on which it will be played.
void paintBoardCell(Canvas& canvas, const Arguments& arguments) {
    const Box box = canvas.box().inset(2);
    if (arguments.text(0) == "chosen") {
        canvas.box(box.inset(1), 4).fill(Colour(0x50ff70, 0.3)).stroke(0x28e050, 6).stroke(0xf0fff0, 2.5);
        return;
    }
    if (arguments.text(0) == "lit") {
        canvas.box(box, 9).fill(down({{0xffb020, 0.14}, {0xffb020, 0.24}, {0xffd050, 0.58}}));
        canvas.drawInnerShadow({0xffb020, 0.95}, 7).stroke(Colour(0xffe890, 1), 2);
        return;
    }
    const Colour shade{0x140a1c, 0.06};
    canvas.box(box, 9).fill(down({shade.withAlpha(0.02), shade, shade, {0xffffff, 0.03}, {0xffffff, 0.17}}));
    canvas.stroke(Paint::verticalGradient(box, {{0xffffff, 0.2}, {0xffffff, 0.46}}), 1.3);
}

}  // namespace

void addFighters(Recipes& recipes) {
    recipes.insert({{"fighter", paintFighter},
                    {"wing", paintWing},
                    {"footshadow", paintFootShadow},
                    {"footplate", paintFootPlate},
                    {"groundring", paintGroundRing},
                    {"boardcell", paintBoardCell}});
}

}  // namespace painter
