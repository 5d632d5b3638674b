// Pictures for the shop: several card packs, digits of prices, discounts, and the arm of the slot machine.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Recipe packs COLOUR EMOJI TITLE: three card packs, spread like a fan.
void paintPacks(Canvas& canvas, const Arguments& arguments) {
    for (const double angle : {-0.085, 0.085, 0.0}) {
        canvas.save();
        cairo_translate(canvas.pen(), canvas.width() / 2.0, canvas.height());
        cairo_rotate(canvas.pen(), angle);
        cairo_scale(canvas.pen(), angle == 0 ? 0.92 : 0.82, angle == 0 ? 0.94 : 0.96);
        cairo_translate(canvas.pen(), -canvas.width() / 2.0, -canvas.height());
        allRecipes().at("pack")(canvas, arguments);
        canvas.restore();
    }
}

// Recipe numeral DIGIT [ink=COLOUR] [outline=PIXELS]: one digit of a price. Its outline makes it readable on
// the card packs.
void paintNumeral(Canvas& canvas, const Arguments& arguments) {
    canvas.drawText(arguments.text(0), {canvas.width() / 2.0, canvas.height() / 2.0},
                    {canvas.height() * 0.92,
                     arguments.colour("ink", 0xfff4c8),
                     {0x1a0a05, 0.9},
                     arguments.number("outline", 2)});
}

// Recipe rebate PERCENT: a label that says which part of the old price the player pays. Chinese shops write
// 80 percent as 8折, and 85 percent as 8.5折.
void paintRebate(Canvas& canvas, const Arguments& arguments) {
    const std::string percent = arguments.text(0);
    const std::string tenths = percent.substr(0, 1) + (percent[1] == '0' ? "" : "." + percent.substr(1));
    allRecipes().at("mark")(canvas, Arguments({tenths + "折", "red"}));
}

// Recipe lever: the arm of the cabinet in which the player draws a card, a sceptre of gold and jade that brings
// luck. Its lower left end is fixed there.
void paintLever(Canvas& canvas, const Arguments&) {
    const Colour ink = 0x1a0d05;
    const Paint gold = across({0xc88820, 0xfff0a8, 0xe0a038, 0x8c5410}),
                jade = down({0xd8ffe8, 0x54cc9c, 0x147058});
    const double foot = canvas.height() - 15.0;
    canvas.box({0, foot - 17, 32, 32}, 9).fill(down(GOLD)).stroke(ink, 2.4);
    setShape(canvas, "M 14 164 C 44 120 10 90 24 40").stroke(ink, 16).stroke(gold, 11);
    canvas.oval({16, 92, 17, 28}).fill(jade).stroke(ink, 2.4);
    canvas.circle({14, foot}, 8).fill(jade).stroke(ink, 2.4);
    drawAt(canvas, {24.5, 25}, {}, [&] {
        setMirroredShape(canvas, "M 0 20 C 6 14 10 20 15 16 C 25 8 20 -6 11 -6 C 13 -16 8 -21 0 -21")
            .stroke(ink, 7)
            .stroke(0xffd050, 4)
            .fill(jade);
        setMirroredShape(canvas, "M 0 8 C 4 -2 14 0 13 7 C 12 12 7 11 8 7").stroke(0x0c5c48, 2.2);
    });
}

}  // namespace

void addShop(Recipes& recipes) {
    recipes.insert(
        {{"packs", paintPacks}, {"numeral", paintNumeral}, {"rebate", paintRebate}, {"lever", paintLever}});
}

}  // namespace painter
