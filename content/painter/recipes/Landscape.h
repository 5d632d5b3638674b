// Sky, clouds and hills, for the town and for all other places.
#pragma once

#include <random>

#include "content/painter/recipes/Look.h"

namespace painter {

/// Always the same throws, so that a place looks the same in every build.
class Dice {
public:
    explicit Dice(unsigned seed) : engine(seed) {}
    double between(double from, double to) { return from + (to - from) * double(engine() % 10007) / 10006; }

private:
    std::minstd_rand engine;
};

struct Weather {
    std::vector<Colour> sky;
    Colour light, far, near, ground, path;
};

const Weather& weather(const std::string& name);

void drawSky(Canvas& canvas, const Weather& weather, double horizon, Point sun);
void drawCloud(Canvas& canvas, Point middle, double size, double alpha);
/// A line of hills, hazier the farther it lies.
void drawHills(Canvas& canvas, double level, double height, Colour colour, unsigned seed);
/// The ground from a level down to the lower edge, with light and dark patches.
void drawMeadow(Canvas& canvas, double level, const Colour& colour, Dice& dice);

}  // namespace painter
