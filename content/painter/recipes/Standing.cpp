// Pictures of generals: the player's general in his window, and generals on their horses.
#include <array>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Beasts.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/recipes/SceneHelpers.h"

namespace painter {

namespace {

// Recipe standing CHARACTER [FRAME FRAMES] [flip=1] [cloth=COLOUR ...]: a character, such as the player's
// general in his window. He breathes once during all frames. With `flip`, he looks to the left. `cloth` and
// the words after it replace the clothes from the list of characters.
void paintStanding(Canvas& canvas, const Arguments& arguments) {
    const double breath = 1 - std::cos((arguments.number(1, 1) - 1) / arguments.number(2, 1) * FULL_CIRCLE);
    const double side = arguments.has("flip") ? -1 : 1;
    drawAt(canvas, {canvas.width() * (0.5 - 0.045 * side), canvas.height() * 0.93}, {side}, [&] {
        drawHero(canvas, arguments.text(0), {0, 0}, canvas.height() * 0.0023,
                 {.headScale = 0.94,
                  .breath = breath * 1.5,
                  .clothes = arguments.has("cloth") ? &arguments : nullptr});
    });
}

// ---- Generals on horses

// Draws the flag on a rider's back. `wind` lifts its end. The flag is narrow, so that it is completely
// visible when the general stands at the edge of the smallest screen.
void drawFlag(Canvas& c, const Shades& colours, double wind) {
    c.polygon({{-17, -40}, {-24, -107}}).stroke(INK, 4.4).stroke(0x9a6236, 2.4);
    const std::vector<Point> flag{{-23.5, -104},     {-36, -106 - wind}, {-49, -101 - wind},
                                  {-43, -90 - wind}, {-48, -78 - wind},  {-35, -80 - wind},
                                  {-21, -78}};
    c.polygon(flag).stroke(INK, 4).fill(Paint::horizontalGradient(
        {-49, 0, 27, 1}, {colours.middle, colours.dark, colours.light, colours.middle}));
    c.saveAndClip();
    c.polygon(flag).stroke(goldPaint(-106, -76), 4.4);
    c.restore();
    c.circle({-34, -92 - wind * 0.6}, 5.4).fill(goldPaint(-98, -86)).stroke(INK, 1);
    c.circle({-34, -92 - wind * 0.6}, 2.3).fill(colours.dark);
    c.circle({-24, -107}, 2.8).fill(goldPaint(-110, -104)).stroke(INK, 1);
}

// Draws a character on a horse that stands on `feet`. His flag and his saddle have the colours of his army.
void drawRider(Canvas& c, const std::string& name, Point feet, double scale, const Shades& army,
               const HeroChanges& changes, double stride = 0) {
    constexpr double RIDER_SIZE = 0.84;
    // Always the same horse for the same character
    const std::array horses{"🐴", "🐎", "🏇"};
    const std::string horse = horses[(unsigned char)name.back() % horses.size()];
    drawAt(c, feet, {scale}, [&] { drawBeast(c, horse, army, stride); });
    drawHero(c, name, {feet.x - 28 * scale, feet.y + (52 * RIDER_SIZE - 96) * scale}, RIDER_SIZE * scale,
             changes);
}

// Recipe warlord CHARACTER COLOUR [breath=0..2] [blow=raise|strike]: an enemy general on his horse. His flag
// has this colour. He looks to the right, and the game writes his name below the horse.
void paintWarlord(Canvas& c, const Arguments& arguments) {
    const Shades army = shadesOf(arguments.text(1));
    const Point feet{c.width() / 2.0, c.height() / 2.0 + 21};
    const double breath = arguments.number("breath");
    const Blow blow = blowOf(arguments);
    const double wind = blow == Blow::Raise ? -5 : blow == Blow::Strike ? 5 : breath;
    drawAt(c, feet, {}, [&] { drawFlag(c, army, wind); });
    drawRider(c, arguments.text(0), feet, 0.315, army,
              {.headScale = 1.1, .breath = 2 * breath, .blow = blow, .isRiding = true});
}

// Recipe gallop CHARACTER COLOUR FRAME FRAMES: a rider on his way, in one frame of an animation.
void paintGallop(Canvas& c, const Arguments& arguments) {
    const Shades army = shadesOf(arguments.text(1));
    const double wave = std::sin((arguments.number(2) - 1) / arguments.number(3) * FULL_CIRCLE);
    const Point feet{c.width() * 0.48, c.height() * (0.98 - 0.06 * std::abs(wave))};
    drawAt(c, feet, {c.height() * 0.0081}, [&] { drawFlag(c, army, 4 * wave); });
    drawRider(c, arguments.text(0), feet, c.height() * 0.0025, army, {.isRiding = true}, 32 * wave);
}

// Recipe rider EMOJI COLOUR: the player on a horse, with a flag. The game shows him on the road, between the
// missions of the campaign.
void paintRider(Canvas& c, const Arguments& arguments) {
    const Shades army = shadesOf(arguments.text(1, "blue"));
    const Point feet{c.width() / 2.0, c.height() - 8.0};
    drawContactShadow(c, feet, 68, 0.75);
    drawAt(c, {feet.x - 30, feet.y}, {-1.14}, [&] { drawFlag(c, army, 0); });
    drawRider(c, arguments.text(0), feet, 0.25, army, {.headScale = 1.1, .isRiding = true});
}

}  // namespace

void addStanding(Recipes& recipes) {
    recipes.insert({{"standing", paintStanding},
                    {"warlord", paintWarlord},
                    {"gallop", paintGallop},
                    {"rider", paintRider}});
}

}  // namespace painter
