// The calendar for the daily sign-in, and red stamps.
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Recipe calendar: thirty days in rows of seven. The first row begins with an empty square. The squares say
// "第1天" and not just "1", because the days are not those of a month.
void paintCalendar(Canvas& canvas, const Arguments&) {
    Box box = canvas.box().inset(1);
    canvas.box(box, 12).fill(down({0xf6e7c2, 0xe0c890}));
    Box header{box.x, box.y, box.width, 40};
    canvas.saveAndClip();
    canvas.box(header).fill(down({0xd8452e, 0x8a1a14}));
    canvas.restore();
    drawRim(canvas, box, 12, 3, GOLD);
    canvas.drawText("每日签到", {header.middleX(), header.middleY()}, {22, 0xffffff, {0x2a0808, 1}, 1.5});
    double width = (box.width - 8) / 7, height = (box.height - 48) / 5;
    for (int day = 1; day <= 30; ++day) {
        Box cell{box.x + 4 + day % 7 * width, box.y + 43 + day / 7 * height, width, height};
        canvas.box(cell.inset(2), 5).fill({{0xffffff, 0.4}});
        canvas.drawText("第" + std::to_string(day) + "天", {cell.middleX(), cell.middleY()}, {15, 0x6a4420});
    }
}

// Recipe stamp: the red mark on a day on which the player has signed in.
void paintStamp(Canvas& canvas, const Arguments&) {
    Point middle{canvas.width() / 2.0, canvas.height() / 2.0};
    double radius = canvas.width() * 0.44;
    // The paper in the circle hides the text of the day, which would make the sign on the stamp illegible.
    canvas.circle(middle, radius).fill(0xf6e7c2).stroke({Colour(0xd0281c, 0.85)}, 3.5);
    canvas.drawText("签", middle, {radius * 1.1, {Colour(0xd0281c, 0.85)}});
}

// Recipe stampword TEXT: a red stamp with a word. The game shows it in front of another picture.
void paintStampWord(Canvas& canvas, const Arguments& arguments) {
    Colour ink{0xe0301f, 0.92};
    canvas.save();
    cairo_translate(canvas.pen(), canvas.width() / 2.0, canvas.height() / 2.0);
    cairo_rotate(canvas.pen(), -0.12);
    Box box{-canvas.width() * 0.42, -canvas.height() * 0.34, canvas.width() * 0.84, canvas.height() * 0.68};
    canvas.box(box, 7).fill({{0xfff3d6, 0.75}});
    canvas.stroke({ink}, 3.5);
    canvas.drawText(arguments.text(0), {0, 0}, {box.height * 0.66, {ink}});
    canvas.restore();
}

}  // namespace

void addSheets(Recipes& recipes) {
    recipes.insert({{"calendar", paintCalendar}, {"stamp", paintStamp}, {"stampword", paintStampWord}});
}

}  // namespace painter
