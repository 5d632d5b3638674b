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

// Recipe lever: the arm of the slot machine. Its lower left end is fixed to the machine.
void paintLever(Canvas& canvas, const Arguments&) {
    const Box hinge{0, canvas.height() - 32.0, 32, 30}, arm{18, 30, 10, canvas.height() - 46.0};
    canvas.box(arm, 5).fill(down(GOLD));
    canvas.box(hinge, 8).fill(down(GOLD));
    canvas.circle({23, 24}, 21).fill(Paint::radialGradient({17, 16}, 30, {0xffd0c0, 0xd8452e, 0x5a0a0a}));
    canvas.stroke(0x1a0d05, 2);
}

}  // namespace

void addShop(Recipes& recipes) {
    recipes.insert(
        {{"packs", paintPacks}, {"numeral", paintNumeral}, {"rebate", paintRebate}, {"lever", paintLever}});
}

}  // namespace painter
