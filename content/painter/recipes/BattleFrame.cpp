// What stands round the board of a battle.
#include "content/painter/Recipes.h"
#include "content/painter/recipes/Look.h"

namespace painter {

namespace {

// watermark EMOJI: a figure that is burnt into wood.
void paintWatermark(Canvas& canvas, const Arguments& arguments) {
    Canvas figure(canvas.width(), canvas.height());
    figure.figure(arguments.text(std::size_t(0)), {canvas.width() / 2.0, canvas.height() / 2.0},
                  canvas.width() * 0.94, {.rimWidth = 1.5, .tint = {0xa06a30, 0.88}});
    canvas.picture(figure, canvas.box(), 0.55);
}

// band: a dark strip between two gold lines that fade towards its ends; only its middle is stretched.
void paintBand(Canvas& canvas, const Arguments&) {
    const Box whole = canvas.box();
    const auto fading = [&](Colour colour, double atEnds) {
        return Paint::across(whole, {colour.faded(atEnds), colour, colour, colour.faded(atEnds)});
    };
    canvas.box(whole).fill(fading({0x140c08, 0.9}, 0.6));
    for (const double y : {0.0, whole.bottom() - 2})
        canvas.box({0, y, whole.width, 2}).fill(fading(0xe9c46a, 0));
}

// nameCover WORD: says what has become of whoever is named below it.
void paintNameCover(Canvas& canvas, const Arguments& arguments) {
    const Box whole = canvas.box().inset(1);
    canvas.box(whole, 5).fill(Paint::down(whole, {0x7a1410, 0x3c0a08})).line(0xd0402c, 1.5);
    canvas.text(arguments.text(std::size_t(0)), {whole.middleX(), whole.middleY()},
                {whole.height * 0.78, 0xffe0d0});
}

}  // namespace

void addBattleFrame(Recipes& recipes) {
    recipes.insert({{"watermark", paintWatermark}, {"band", paintBand}, {"nameCover", paintNameCover}});
}

}  // namespace painter
