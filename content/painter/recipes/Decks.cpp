// Small pictures for the lists of decks.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Recipe banner COLOUR: a long flag beside a list, with a pack of cards at its top.
void paintBanner(Canvas& canvas, const Arguments& arguments) {
    const Shades colours = shadesOf(arguments.text(0, "blue"));
    const double width = canvas.width(), height = canvas.height(), tail = width * 0.34;
    const auto setFlagShape = [&](double inset) {
        canvas.polygon({{inset, 5 + inset},
                        {width - inset, 5 + inset},
                        {width - inset, height - 2 - inset * 1.9},
                        {width / 2, height - tail - inset},
                        {inset, height - 2 - inset * 1.9}});
    };
    setFlagShape(2.5);
    canvas.fill(
        Paint::horizontalGradient(canvas.box(), {colours.dark, colours.middle, colours.light, colours.middle,
                                                 colours.dark, colours.middle, colours.dark}));
    canvas.stroke(0x120805, 3);
    setFlagShape(5.5);
    canvas.stroke(Paint::verticalGradient(canvas.box(), GOLD), 2.4);

    Canvas pack(230, 320);
    allRecipes().at("pack")(pack, Arguments({"red"}));
    const double wide = width * 0.6;
    canvas.drawCanvas(pack, {(width - wide) / 2, 12, wide, wide * 320 / 230});
    canvas.box({0.5, 1, width - 1, 9}, 4.5).fill(down(GOLD));
    canvas.stroke(0x120805, 1.6);
}

// Recipe upright TEXT: a headline whose letters stand one below the other.
void paintUpright(Canvas& canvas, const Arguments& arguments) {
    std::vector<std::string> letters;
    for (const char byte : arguments.text(0)) {
        if ((byte & 0xC0) != 0x80)
            letters.emplace_back();
        letters.back() += byte;
    }
    const double step = canvas.height() / double(letters.size());
    for (std::size_t i = 0; i < letters.size(); ++i)
        drawHeadline(canvas, letters[i], {0, double(i) * step, double(canvas.width()), step * 1.12},
                     shadesOf("yellow"));
}

// Recipe lifted: the shadow of a card while the player drags it. The card is two thirds as wide as this
// picture.
void paintLifted(Canvas& canvas, const Arguments&) {
    const double margin = canvas.width() / 6.0;
    canvas.box(canvas.box().inset(margin), margin * 0.4).drawShadow({0x000000, 0.85}, margin * 0.68);
}

// Recipe locked: a low plate with a padlock.
void paintLocked(Canvas& canvas, const Arguments&) {
    const Box box = canvas.box().inset(2);
    drawShinyPlate(canvas, box, 9, shadesOf("brown"));
    drawRim(canvas, box, 9, 2.5, GOLD);
    canvas.drawEmoji("🔒", {box.middleX(), box.middleY()}, box.height * 0.84,
                     {0, 1, 1, {0x1a0c08, 0.95}, 1.4});
}

}  // namespace

void addDecks(Recipes& recipes) {
    recipes.insert({{"banner", paintBanner},
                    {"upright", paintUpright},
                    {"lifted", paintLifted},
                    {"locked", paintLocked}});
}

}  // namespace painter
