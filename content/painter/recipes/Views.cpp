// Landscapes, large pictures of heroes, and the picture that the game shows first.
#include <algorithm>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Characters.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/SkyAndHills.h"

namespace painter {

namespace {

// Draws the plants and stones of a landscape: many small ones along the hills, and some large ones on the
// left and on the right. `emojiList` separates them by commas.
void drawPlants(Canvas& canvas, const std::string& emojiList, double level, Dice& dice) {
    if (emojiList.empty())
        return;
    const std::vector<std::string> emojis = splitAtCommas(emojiList);
    double w = canvas.width(), h = canvas.height();
    struct Plant {
        Point middle;
        double size;
    };
    std::vector<Plant> plants;
    for (int i = 0; i < 34; ++i)
        plants.push_back(
            {{w * dice.between(0, 1), level - h * dice.between(0, 0.035)}, h * dice.between(0.03, 0.06)});
    for (int i = 0; i < 14; ++i) {
        double side = dice.between(0, 0.16), y = dice.between(level / h + 0.05, 0.98);
        plants.push_back({{w * (i % 2 ? side : 1 - side), h * y}, h * (0.03 + 0.1 * y)});
    }
    std::sort(plants.begin(), plants.end(),
              [](const Plant& a, const Plant& b) { return a.middle.y < b.middle.y; });
    for (std::size_t i = 0; i < plants.size(); ++i) {
        const Plant& plant = plants[i];
        canvas
            .oval({plant.middle.x - plant.size * 0.42, plant.middle.y + plant.size * 0.38, plant.size * 0.84,
                   plant.size * 0.17})
            .fill({{0x000000, 0.3}});
        canvas.drawEmoji(emojis[i % emojis.size()], plant.middle, plant.size,
                         {0, i % 4 < 2 ? 1.0 : -1.0, 1, {0x1a0f08, 0.6}, 0.9});
    }
}

// Draws one thing of a landscape. `word` has the form EMOJI@x,y,size[,haze]. The position and the size are
// shares of the picture's size. `haze`, from 0 to 1, makes distant things paler.
void drawThing(Canvas& canvas, const std::string& word, const Colour& hazeColour) {
    std::size_t atSign = word.find('@'), firstComma = word.find(',', atSign),
                secondComma = word.find(',', firstComma + 1);
    Point middle{canvas.width() * std::stod(word.substr(atSign + 1)),
                 canvas.height() * std::stod(word.substr(firstComma + 1))};
    double size = canvas.height() * std::stod(word.substr(secondComma + 1));
    const std::size_t thirdComma = word.find(',', secondComma + 1);
    const double haze = thirdComma == std::string::npos ? 0 : std::stod(word.substr(thirdComma + 1));
    if (haze == 0)
        canvas.oval({middle.x - size * 0.42, middle.y + size * 0.4, size * 0.84, size * 0.16})
            .drawShadow({0x000000, 0.4}, size * 0.05);
    const std::string emoji = word.substr(0, atSign);
    if (isCharacter(emoji))
        return drawHero(canvas, emoji, {middle.x, middle.y + size * 0.46}, size / 280);
    canvas.drawEmoji(emoji, middle, size,
                     {0,
                      1,
                      1,
                      {0x1a0f08, 0.8 * (1 - haze)},
                      size * 0.008,
                      0,
                      haze == 0 ? size * 0.04 : 0,
                      hazeColour.withAlpha(haze)});
}

// Recipe view WEATHER [EMOJI@x,y,size[,haze] ...] [horizon=SHARE] [sun=SHARE] [seed=NUMBER]
// [scatter=EMOJI,...] [dark=ALPHA] [title=TEXT]: a landscape with things, which drawThing() draws. `scatter`
// lists the plants and stones. `horizon` is a share of the picture's height, and `sun` a share of its width.
// `dark` makes the whole picture darker.
void paintView(Canvas& canvas, const Arguments& arguments) {
    const Weather& colours = weather(arguments.text(0, "dusk"));
    double w = canvas.width(), h = canvas.height(), horizon = h * arguments.number("horizon", 0.55);
    unsigned seed = unsigned(arguments.number("seed", 5));
    Dice dice(seed);
    drawSky(canvas, colours, horizon, {w * arguments.number("sun", 0.5), h * 0.26});
    for (int i = 0; i < 10; ++i) {
        const double alpha = dice.between(0.25, 0.7), size = w * dice.between(0.05, 0.16);
        drawCloud(canvas, {w * dice.between(0, 1), horizon * dice.between(0.08, 0.75)}, size, alpha);
    }
    drawHills(canvas, horizon, h * 0.2, colours.farHills, seed + 1);
    drawHills(canvas, horizon + h * 0.05, h * 0.13, colours.nearHills, seed + 2);
    drawHills(canvas, horizon + h * 0.14, h * 0.08, colours.ground, seed + 3);
    drawMeadow(canvas, horizon + h * 0.13, colours.ground, dice);
    drawPlants(canvas, arguments.text("scatter"), horizon + h * 0.13, dice);
    for (std::size_t i = 1; !arguments.text(i).empty(); ++i)
        drawThing(canvas, arguments.text(i), colours.farHills);

    if (double dark = arguments.number("dark"); dark > 0)
        canvas.box(canvas.box()).fill({{0x0a0508, dark}});
    canvas.box(canvas.box()).drawInnerShadow({0x000000, 0.5}, w * 0.07);
    if (arguments.has("title"))
        drawHeadline(canvas, arguments.text("title"), {w * 0.14, h * 0.2, w * 0.72, h * 0.2},
                     shadesOf("yellow"));
}

// Recipe cloud: a single white cloud.
void paintCloud(Canvas& canvas, const Arguments&) {
    drawCloud(canvas, {canvas.width() / 2.0, canvas.height() * 0.52}, canvas.width() * 0.62, 0.85);
}

// Recipe gate NAME up|down|disabled SHAPE HOUR LANDMARK ENEMY NUMBER: the button for a dungeon, with its
// NAME. The other arguments are those of the recipe "camp"; Lands.h lists the values of SHAPE.
void paintGate(Canvas& canvas, const Arguments& arguments) {
    const std::string state = arguments.text(1, "up");
    const Box box = canvas.box().inset(2), band{box.x, box.bottom() - 32, box.width, 32};
    Canvas land(canvas.width(), canvas.height());
    allRecipes().at("camp")(land, Arguments({arguments.text(2), arguments.text(3), arguments.text(4),
                                             arguments.text(5), arguments.text(6)}));
    canvas.box(box, 14).saveAndClip();
    canvas.drawCanvas(land, canvas.box());
    if (state != "up")
        canvas.box(box).fill(Colour(0x100a0c, state == "down" ? 0.3 : 0.65));
    canvas.box(band).fill(down({{0x140a05, 0.55}, {0x140a05, 0.9}}));
    canvas.restore();
    canvas.drawText(arguments.text(0), {band.middleX(), band.middleY()},
                    {20, Paint::verticalGradient(band, {0xffffff, 0xffe9a8}), {0x1f0d04, 1}, 2});
    drawRim(canvas, box, 14, 4, state == "disabled" ? STEEL : GOLD);
}

// Recipe portrait EMOJI COLOUR TEXT: a large card with a hero. New players choose their character from such
// cards.
void paintPortrait(Canvas& canvas, const Arguments& arguments) {
    Shades colours = shadesOf(arguments.text(1, "blue"));
    Box card = canvas.box().inset(10);
    double radius = card.width * 0.07;
    canvas.box(card, radius).drawShadow({0x000000, 0.7}, 10, 0, 3).fill(down(GOLD));
    Box inside = card.inset(card.width * 0.035);
    Point light{inside.middleX(), inside.y + inside.height * 0.42};
    canvas.box(inside, radius * 0.7)
        .fill(
            Paint::radialGradient(light, inside.height * 0.7,
                                  {colours.light.lighter(0.3), colours.light, colours.middle, colours.dark}));
    canvas.saveAndClip();
    canvas.drawRays(light, 16, Colour(0xffffff, 0.1));
    drawHero(canvas, arguments.text(0),
             {light.x - inside.width * 0.05, inside.bottom() - inside.height * 0.1}, inside.height * 0.0023);
    Box band{inside.x, inside.bottom() - inside.height * 0.17, inside.width, inside.height * 0.17};
    canvas.box(band).fill(down({{0x140a05, 0.65}, {0x140a05, 0.9}}));
    canvas.restore();
    canvas.box(inside, radius * 0.7).drawInnerShadow({0x000000, 0.5}, 20);
    canvas.box(inside, radius * 0.7).stroke(0x2a1707, 2.5);
    drawHeadline(canvas, arguments.text(2), band.inset(4), shadesOf("yellow"));
}

// Recipe emblem TEXT: the sign of the game's makers, which the game shows first.
void paintEmblem(Canvas& canvas, const Arguments& arguments) {
    double w = canvas.width(), h = canvas.height();
    canvas.box(canvas.box())
        .fill(Paint::radialGradient({w / 2, h * 0.44}, w * 0.62, {0x4a3422, 0x20160e, 0x0c0704}));
    // The upper and lower edges are black, because the screen can be black above and below the picture.
    canvas.box(canvas.box())
        .fill(Paint::verticalGradient(canvas.box(),
                                      {0x000000, {0x000000, 0}, {0x000000, 0}, {0x000000, 0}, 0x000000}));
    const char* ANIMALS[] = {"🦁", "🐯", "🐲", "🌸", "🕊️"};
    // The outer cards first, so that the middle one lies on top
    for (const int i : {0, 4, 1, 3, 2}) {
        double angle = (i - 2) * 0.42, size = h * 0.2;
        canvas.save();
        cairo_translate(canvas.pen(), w / 2, h * 0.78);
        cairo_rotate(canvas.pen(), angle);
        Box card{-size * 0.5, -h * 0.56, size, size * 1.4};
        canvas.box(card, 12).fill({{0x000000, 0.5}});
        canvas.box(card.inset(1), 12).fill(Paint::verticalGradient(card, GOLD));
        canvas.box(card.inset(7), 7).fill(Paint::verticalGradient(card, {0x8a3a24, 0x3a120c}));
        canvas.saveAndClip();
        drawAt(canvas, {(i - 2) * size * 0.05, card.middleY() + size * 0.08}, {size * 0.0034},
               [&] { drawHeadWithHat(canvas, ANIMALS[i]); });
        canvas.restore();
        canvas.restore();
    }
    drawHeadline(canvas, arguments.text(0), {w * 0.25, h * 0.68, w * 0.5, h * 0.16}, shadesOf("yellow"));
}

}  // namespace

void addViews(Recipes& recipes) {
    recipes.insert({{"view", paintView},
                    {"cloud", paintCloud},
                    {"gate", paintGate},
                    {"portrait", paintPortrait},
                    {"emblem", paintEmblem}});
}

}  // namespace painter
