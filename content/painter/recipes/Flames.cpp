// The fire of awakened and demonized heroes on their cards.
#include <array>
#include <cmath>
#include <map>

#include "content/painter/Recipes.h"

namespace painter {

namespace {

/// The colours of a fire: the air behind a wall of fire from top to bottom, and the layers of each flame from
/// its edge to its core.
struct Fire {
    std::vector<Colour> air;
    std::array<Colour, 4> layers;
};

// The same fires burn in the rooms where players awaken and demonize their cards.
const std::map<std::string, Fire> FIRES{
    {"awakened", {{0x5c0a08, 0xa01c08, 0xe84c0c}, {0xc01c08, 0xf4600c, 0xffb024, 0xffee90}}},
    {"demonized", {{0x0c0418, 0x220440, 0x7410b0}, {0x6008a8, 0xb01ce0, 0xff5cec, 0xffd8fc}}},
};

/// A flame on the lower edge of a picture. `x`, `width` and `height` are shares of the picture's size. `wave`
/// says how the flame bends, as an angle in radians.
struct Flame {
    double x, width, height, wave;
};

const std::map<std::string, std::vector<Flame>> SHAPES{
    // Fills the background of a large card. It is highest at the sides, because the hero hides its middle.
    {"wall",
     {{0.5, 0.3, 0.75, 0.5},
      {0.3, 0.28, 0.88, 2},
      {0.7, 0.28, 0.92, 4.4},
      {0.05, 0.3, 1.12, 0.4},
      {0.95, 0.3, 1.06, 3.4},
      {0.18, 0.24, 0.76, 3.8},
      {0.84, 0.24, 0.8, 0.2},
      {0.4, 0.24, 0.55, 1},
      {0.62, 0.24, 0.6, 4}}},
    // Burns in front of the hero on a small card, around his face, because he hides nearly the whole
    // background.
    {"wreath",
     {{0.01, 0.16, 1.17, 0.7},
      {0.995, 0.16, 1.04, 3.8},
      {0.04, 0.17, 0.83, 3.8},
      {0.97, 0.17, 0.72, 0.5},
      {0.1, 0.16, 0.55, 1},
      {0.9, 0.16, 0.52, 3.4},
      {0.26, 0.18, 0.35, 2},
      {0.74, 0.18, 0.38, 4.4},
      {0.42, 0.18, 0.29, 1},
      {0.58, 0.18, 0.26, 4}}},
    // Burns behind a unit in a battle.
    {"pyre",
     {{0.2, 0.18, 0.98, 0.7},
      {0.8, 0.18, 0.9, 3.8},
      {0.32, 0.2, 0.7, 3.8},
      {0.68, 0.2, 0.74, 0.5},
      {0.19, 0.12, 0.6, 3.6},
      {0.81, 0.12, 0.56, 0.4},
      {0.5, 0.24, 0.6, 2}}},
};

// Sets one layer of a flame as the current shape: a wave that becomes thinner towards its tip. Layer 0 is the
// largest.
Canvas& setFlame(Canvas& canvas, const Flame& flame, int layer) {
    constexpr int STEPS = 7;
    const double width = flame.width * (1 - 0.22 * layer), height = flame.height * (1 - 0.1 * layer);
    std::vector<Point> left, right;
    for (int i = 0; i <= STEPS; ++i) {
        const double up = double(i) / STEPS, y = canvas.height() * (1.02 - up * height),
                     middle = flame.x + flame.width * 0.75 * up * std::sin(flame.wave + up * 4.6),
                     halfWidth = width * 0.5 * std::pow(1 - up, 0.8) * (1 + 0.8 * up);
        left.push_back({canvas.width() * (middle - halfWidth), y});
        right.push_back({canvas.width() * (middle + halfWidth), y});
    }
    left.insert(left.end(), right.rbegin() + 1, right.rend());
    return canvas.smoothShape(left);
}

// Recipe flames FORM SHAPE: the fire of a hero. FORM is awakened or demonized. SHAPE is wall, wreath or pyre.
void paintFlames(Canvas& canvas, const Arguments& arguments) {
    const Fire& fire = lookUp(FIRES, arguments.text(0));
    const std::string shape = arguments.text(1);
    const Box box = canvas.box();
    canvas.box(box, box.width * 0.06).saveAndClip();
    if (shape == "wall")
        canvas.box(box).fill(down(fire.air));
    for (const Flame& flame : lookUp(SHAPES, shape))
        setFlame(canvas, flame, 0).stroke(fire.air[0].darker(0.5).withAlpha(0.8), 2.5);
    for (std::size_t layer = 0; layer < fire.layers.size(); ++layer)
        for (const Flame& flame : lookUp(SHAPES, shape))
            setFlame(canvas, flame, int(layer)).fill(fire.layers[layer]);
    // The numbers of a large card stand on the lower end of its fire.
    const Colour dark = fire.air[0].darker(0.6), clear = dark.withAlpha(0);
    if (shape == "wall")
        canvas.box(box).fill(down({clear, clear, clear, dark}));
    canvas.restore();
}

}  // namespace

void addFlames(Recipes& recipes) {
    recipes.insert({"flames", paintFlames});
}

}  // namespace painter
