// Animated emoji outside battles, such as the horse on the loading screens. Each frame shows the same emoji
// in a slightly different pose.
#include <algorithm>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// The pose of the emoji in one frame.
struct FramePose {
    double height = 0, leanDegrees = 0, stretch = 1;
    double weaponDegrees = 0;
};

FramePose poseInFrame(const std::string& pose, double share) {
    double wave = std::sin(share * FULL_CIRCLE);
    if (pose == "stand")
        return {0, 0, 1 - 0.035 * (1 - std::cos(share * FULL_CIRCLE)) / 2, 4 * wave};
    if (pose == "move")
        return {std::abs(wave) * 0.09, wave * 7, 1, wave * 10};
    throw std::runtime_error("no such pose: " + pose);
}

// Recipe actor EMOJI stand|move FRAME FRAMES [weapon=EMOJI] [ground=SHARE] [size=SHARE]: one frame of an
// animation. FRAME is its number, from 1, and FRAMES the number of all frames. `ground` says how far below
// the top of the picture the ground is. Emoji of animals look to the left, so the picture is mirrored to look
// to the right.
void paintActor(Canvas& canvas, const Arguments& arguments) {
    double count = arguments.number(3, 1), share = (arguments.number(2, 1) - 1) / count;
    FramePose framePose = poseInFrame(arguments.text(1, "stand"), share);
    double w = canvas.width(), h = canvas.height(), size = std::min(w, h) * arguments.number("size", 0.74);
    Point feet{w / 2, h * arguments.number("ground", 0.82) - framePose.height * size};

    canvas.save();
    cairo_translate(canvas.pen(), feet.x, feet.y);
    double lean = framePose.leanDegrees / 360 * FULL_CIRCLE;
    Point middle{std::sin(lean) * size * 0.5, -std::cos(lean) * size * 0.5 * framePose.stretch};
    Pose pose{framePose.leanDegrees, -1, framePose.stretch, {0x1a0f08, 0.85}, std::max(1.2, size * 0.014)};
    canvas.drawEmoji(arguments.text(std::size_t(0)), middle, size, pose);
    if (arguments.has("weapon")) {
        double swing = (framePose.weaponDegrees - 10) / 360 * FULL_CIRCLE;
        Point hand{middle.x + size * (0.34 + 0.1 * std::sin(swing)),
                   middle.y + size * (0.2 - 0.12 * std::cos(swing))};
        canvas.drawEmoji(arguments.text("weapon"), hand, size * 0.52,
                         {framePose.weaponDegrees, 1, 1, {0x1a0f08, 0.85}, std::max(1.0, size * 0.01)});
    }
    canvas.restore();
}

}  // namespace

void addActors(Recipes& recipes) {
    recipes.insert({"actor", paintActor});
}

}  // namespace painter
