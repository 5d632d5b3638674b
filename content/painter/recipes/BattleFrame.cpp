// Pictures around the board of a battle.
#include <algorithm>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Light.h"
#include "content/painter/recipes/Outfit.h"
#include "content/painter/recipes/Style.h"
#include "content/painter/recipes/Weapons.h"

namespace painter {

namespace {

// Recipe engraving NAME: the head of a character, as golden lines that are cut into wood.
void paintEngraving(Canvas& canvas, const Arguments& arguments) {
    Canvas head(2 * canvas.width(), 2 * canvas.height());
    drawAt(head, {head.width() * 0.48, head.height() * 0.57}, {head.width() / 356.0},
           [&] { drawHead(head, arguments.text(0), "proud"); });
    cairo_surface_flush(head.surface());
    const unsigned char* pixels = cairo_image_surface_get_data(head.surface());
    const int rowLength = cairo_image_surface_get_stride(head.surface());
    // The dark lines of the drawing become metal. The colours between them become transparent.
    const auto lineAt = [&](int x, int y) {
        const unsigned char* pixel = pixels + y * rowLength + 4 * x;
        return (pixel[3] - 2.4 * std::max({pixel[0], pixel[1], pixel[2]})) / 120;
    };
    for (const auto& [offset, colour] : {std::pair{-1.4, Colour(0x120804)}, {0.0, Colour(0xe0a848)}}) {
        Canvas lines(head.width(), head.height());
        fillWithLight(lines, colour, 2, lineAt);
        canvas.drawCanvas(lines, canvas.box().moved(offset, offset), 0.8);
    }
}

// Recipe band: a dark strip between two gold lines. Its ends are more transparent.
void paintBand(Canvas& canvas, const Arguments&) {
    const Box whole = canvas.box();
    const auto gradient = [&](Colour colour, double alphaAtEnds) {
        return Paint::horizontalGradient(
            whole, {colour.withAlpha(alphaAtEnds), colour, colour, colour.withAlpha(alphaAtEnds)});
    };
    canvas.box(whole).fill(gradient({0x140c08, 0.9}, 0.6));
    for (const double y : {0.0, whole.bottom() - 2})
        canvas.box({0, y, whole.width, 2}).fill(gradient(0xe9c46a, 0));
}

// Recipe warTable: the wooden table below the board. A silk cloth shows where the player's cards lie.
void paintWarTable(Canvas& canvas, const Arguments&) {
    const Box table = canvas.box();
    canvas.box(table).fill(down({0x63402c, 0x452a1c, 0x2a1810}));
    for (const double y : {56.0, 112.0}) {
        canvas.box({0, y, table.width, 2}).fill(Colour(0x0e0704, 0.7));
        canvas.box({0, y + 2, table.width, 1.5}).fill(Colour(0xd9a441, 0.13));
    }
    drawWoodGrain(canvas, table, 0.35);

    constexpr int CARDS = 6;
    constexpr double FIRST_CARD = 105, CARD_STEP = 110;
    const Box cloth{FIRST_CARD - 16, 7, CARDS * CARD_STEP + 24, table.height + 20};
    canvas.box(cloth, 8).drawShadow({0x080402, 0.8}, 9, 0, 3).fill(down({0x561b16, 0x3e110e, 0x280908}));
    canvas.saveAndClip();
    for (int row = 0; row < 5; ++row)
        for (double x = cloth.x + row % 2 * 22; x < cloth.right() + 22; x += 44)
            for (const double radius : {21.0, 14.0, 7.0})
                canvas.circle({x, cloth.bottom() - 8 - row * 36}, radius).stroke(Colour(0xf0b850, 0.1), 1.4);
    canvas.restore();
    canvas.box(cloth.inset(4), 5).stroke(Paint::verticalGradient(cloth, {0xf3cf7a, 0xa9742c, 0x6b4418}), 1.8);
    for (int card = 0; card < CARDS; ++card) {
        const Box place{FIRST_CARD + card * CARD_STEP, 14, 102, 142};
        canvas.box(place, 7).fill(Colour(0x160504, 0.34)).stroke(Colour(0xe9c46a, 0.2), 1.5);
    }

    drawGlow(canvas, {table.middleX(), -30}, 560, 130, 0xff9858, 0.26);
    const Colour dark{0x0c0603, 0.45};
    canvas.box(table).fill(across({dark, dark.withAlpha(0.1), dark.withAlpha(0), dark.withAlpha(0.1), dark}));
}

// Recipe nameCover WORD: a red plate with a word such as "fallen". The game covers a player's name with it
// when his general has fallen.
void paintNameCover(Canvas& canvas, const Arguments& arguments) {
    const Box whole = canvas.box().inset(1);
    canvas.box(whole, 5).fill(down({0x7a1410, 0x3c0a08})).stroke(0xd0402c, 1.5);
    canvas.drawText(arguments.text(0), {whole.middleX(), whole.middleY()}, {whole.height * 0.78, 0xffe0d0});
}

// Recipe inscription TEXT [COLOUR]: a word on a small button, in a plain font that stays readable at this
// size.
void paintInscription(Canvas& canvas, const Arguments& arguments) {
    const Box whole = canvas.box();
    const std::string word = arguments.text(0);
    const Colour light = shadesOf(arguments.text(1, "yellow")).light;
    Lettering lettering{whole.height * 0.76,
                        Paint::verticalGradient(whole, {0xffffff, 0xffffff, light, light}), 0x1f0d04, 2};
    lettering.size *= std::min(1.0, (whole.width - 5) / canvas.textWidth(word, lettering));
    canvas.drawText(word, {whole.middleX(), whole.middleY()}, lettering);
}

// Recipe pile: a pile of cards that lie face down. It is dark, so that the number on it is readable.
void paintPile(Canvas& canvas, const Arguments&) {
    const Box top{5, 2, canvas.width() - 15.0, canvas.height() - 9.0};
    for (const double below : {5.0, 2.5, 0.0})
        canvas.box(top.moved(below, below), 5)
            .stroke(0x120a05, 3.5)
            .fill(Paint::verticalGradient(top, {0x8a2018, 0x3c0a08}))
            .stroke(Paint::verticalGradient(top, GOLD), 1.6);
    canvas.box(top.inset(4), 3).stroke(Colour(0xe9c46a, 0.35), 1);
}

// Draws a ribbon with a word on it and a metal border. Its two ends are folded behind it.
void drawRibbon(Canvas& canvas, const Box& box, const std::string& word, const Shades& silk,
                const Shades& letters, const std::vector<Colour>& border) {
    const double tail = box.height * 0.42, drop = box.height * 0.14;
    const Box front{box.x + tail, box.y, box.width - 2 * tail, box.height - drop};
    for (const bool isRight : {false, true}) {
        const auto at = [&](double x, double y) {
            return Point{isRight ? box.right() - x : box.x + x, box.y + y};
        };
        const double fold = tail * 1.6;
        canvas
            .polygon({at(0, drop * 1.4), at(fold, drop * 1.4), at(fold, box.height), at(0, box.height),
                      at(tail * 0.55, box.height / 2 + drop * 0.7)})
            .stroke(0x1a0d05, 5)
            .fill(Paint::verticalGradient(box, {silk.middle, silk.dark}))
            .stroke(Paint::verticalGradient(box, border), 2);
        canvas.polygon({at(tail, front.height), at(fold, front.height), at(fold, box.height)})
            .fill(silk.dark.darker(0.6));
    }
    canvas.box(front, 3).stroke(0x1a0d05, 4).fill(down(border));
    const Box cloth{front.x + 1.5, front.y + drop * 0.36, front.width - 3, front.height - drop * 0.72};
    canvas.box(cloth).fill(
        across({silk.dark, silk.middle, silk.middle.lighter(0.08), silk.middle, silk.dark}));
    canvas.drawInnerShadow(silk.dark.darker(0.5), 6).stroke(Colour(0x1a0d05, 0.7), 1.2);
    drawHeadline(canvas, word, cloth.inset(-drop * 0.5), letters);
}

const Shades BRIGHT_GOLD{0xfff4c0, 0xffc63a, 0x7a420b};

// Recipe streamer TEXT COLOUR: the ribbon that announces whose turn begins.
void paintStreamer(Canvas& canvas, const Arguments& arguments) {
    drawRibbon(canvas, canvas.box().inset(4), arguments.text(0), shadesOf(arguments.text(1)), BRIGHT_GOLD,
               GOLD);
}

// Draws two crossed spears. Those of a beaten army point to the ground.
void drawCrossedSpears(Canvas& canvas, Point middle, bool areRaised) {
    for (const double side : {-1.14, 1.14})
        drawAt(canvas, middle, {side, areRaised ? 1.14 : -1.14, 47}, [&](Canvas& c) {
            cairo_translate(c.pen(), 0, 40);
            drawHeldThing(c, "spear");
        });
}

// Draws a tassel with a ring of jade. It hangs down from `top`.
void drawPendant(Canvas& canvas, Point top, const Shades& silk) {
    drawAt(canvas, top, {}, [&](Canvas& c) {
        setMirroredShape(c, "M 0 18 L 8 18 C 10 30 12 38 17 50 L 8 47 L 0 52")
            .fill(gradientBetween(18, 50, {silk.light, silk.middle, silk.dark}))
            .stroke(INK, 3);
        c.circle({0, 10}, 9)
            .stroke(INK, 10)
            .stroke(gradientBetween(0, 20, {0xdcffec, 0x5cd0a0, 0x187860}), 5.5);
    });
}

// Recipe outcome TEXT HEAD won|lost: the title of a battle's result. Behind the word are a round shield and
// crossed spears; the head of an animal looks over it.
void paintOutcome(Canvas& canvas, const Arguments& arguments) {
    const bool isWon = arguments.text(2) == "won";
    const Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    const std::vector<Colour>& metal = isWon ? GOLD : STEEL;
    const Shades silk = isWon ? shadesOf("red") : Shades{0x8890a8, 0x444c66, 0x1e2234};
    cairo_push_group(canvas.pen());
    canvas.circle(middle, 72)
        .fill(Paint::radialGradient(middle, 72, {silk.middle, silk.dark, silk.dark.darker(0.5)}));
    drawRim(canvas, {middle.x - 74, middle.y - 74, 148, 148}, 74, 7, metal);
    drawCrossedSpears(canvas, middle, isWon);
    drawPendant(canvas, {middle.x, middle.y + 60}, silk);
    drawAt(canvas, {middle.x, middle.y - 62}, {0.38},
           [&] { drawHead(canvas, arguments.text(1), isWon ? "roaring" : "sad"); });
    cairo_set_operator(canvas.pen(), CAIRO_OPERATOR_ATOP);
    canvas.box(canvas.box()).fill(Colour(0x545c78, isWon ? 0 : 0.35));
    cairo_pop_group_to_source(canvas.pen());
    cairo_paint(canvas.pen());
    drawRibbon(canvas, {3, middle.y - 32, canvas.width() - 6.0, 94}, arguments.text(0), silk,
               isWon ? BRIGHT_GOLD : shadesOf("white"), metal);
}

}  // namespace

void addBattleFrame(Recipes& recipes) {
    recipes.insert({{"engraving", paintEngraving},
                    {"band", paintBand},
                    {"warTable", paintWarTable},
                    {"nameCover", paintNameCover},
                    {"inscription", paintInscription},
                    {"pile", paintPile},
                    {"streamer", paintStreamer},
                    {"outcome", paintOutcome}});
}

}  // namespace painter
