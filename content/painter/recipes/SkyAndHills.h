// Draws parts of a landscape: the sky, clouds, hills and a meadow.
#pragma once

#include <random>

#include "content/painter/recipes/Style.h"

namespace painter {

/// Random numbers for the details of a picture. The same seed always gives the same numbers, so a picture
/// looks the same in every build.
///
/// Each compiler decides which argument of a call is evaluated first. So only one argument of a call may
/// contain between(). Store the other numbers in constants before the call.
class Dice {
public:
    explicit Dice(unsigned seed) : engine(seed) {}
    double between(double from, double to) { return from + (to - from) * double(engine() % 10007) / 10006; }

private:
    std::minstd_rand engine;
};

/// The colours of a landscape in one kind of weather or at one time of day. `light` is the colour of the sun.
struct Weather {
    std::vector<Colour> sky;
    Colour light, farHills, nearHills, ground, path;
};

/// `name` is one of dusk, day and night.
const Weather& weather(const std::string& name);

/// Fills the picture with a sky and its sun. The colours of the sky change from the top down to the horizon.
void drawSky(Canvas& canvas, const Weather& weather, double horizon, Point sun);
void drawCloud(Canvas& canvas, Point middle, double size, double alpha);
/// Draws a line of hills. Their tops lie up to `height` above `level`. The whole picture below the hills is
/// filled too.
void drawHills(Canvas& canvas, double level, double height, Colour colour, unsigned seed);
/// Draws the ground from `level` down to the lower edge of the picture, with light and dark patches.
void drawMeadow(Canvas& canvas, double level, const Colour& colour, Dice& dice);

}  // namespace painter
