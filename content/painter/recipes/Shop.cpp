// Pictures for the shop: several card packs, digits of prices, discounts, and the arm of the slot machine.
#include "content/painter/Recipes.h"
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

// Recipe lever: the arm of the cabinet in which the player draws a card. Its lower left end is fixed there.
void paintLever(Canvas& canvas, const Arguments&) {
    const Colour ink = 0x1a0d05;
    const double foot = canvas.height() - 15.0;
    canvas.box({0, foot - 17, 34, 32}, 8).fill(down(GOLD)).stroke(ink, 2);
    canvas.box({17, 40, 12, foot - 40}, 5).fill(across({0xff7a54, 0xd83824, 0x8a1812})).stroke(ink, 2);
    for (const double y : {50.0, 96.0, foot - 8})
        canvas.box({14, y, 18, 9}, 3).fill(across(GOLD)).stroke(ink, 1.6);
    canvas.polygon({{6, 30}, {40, 30}, {30, 52}, {16, 52}}).fill(down(GOLD)).stroke(ink, 2);
    canvas.circle({23, 23}, 20)
        .fill(Paint::radialGradient({16, 15}, 30, {0xffffff, 0x9af0d0, 0x2ca888, 0x0c5c50}))
        .stroke(ink, 2.4);
}

}  // namespace

void addShop(Recipes& recipes) {
    recipes.insert(
        {{"packs", paintPacks}, {"numeral", paintNumeral}, {"rebate", paintRebate}, {"lever", paintLever}});
}

}  // namespace painter
