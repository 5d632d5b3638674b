// The campaign's lands, from few words. A land is a shape of mountains, an hour, a landmark and its plants:
// nothing else tells chapters apart.
#pragma once

#include "content/painter/Catalogue.h"
#include "content/painter/recipes/Landscape.h"

namespace painter {

/// What an hour does to all colours. Air is what far things fade into.
struct Hour {
    std::vector<Colour> sky;
    Colour light, air, rock, ground, road;
    /// What is in the air, by its first letter: petals, snow, embers, glow-worms, dust.
    char falls;
};
const Hour& hour(const std::string& name);

struct Land {
    std::string shape, hour, landmark;
    std::vector<std::string> plants;
    unsigned seed;
};
/// SHAPE HOUR LANDMARK PLANT,PLANT [seed=]
Land landFrom(const Arguments& words);

/// From 0 to 1, soft, always the same.
double noise(double x, unsigned seed);
void softSpot(Canvas& c, Point at, double rx, double ry, Colour colour);
void vignette(Canvas& c, double deep);
/// A figure on its feet, in the light of the hour. "🌳~330" turns its hue.
void stand(Canvas& c, const std::string& word, Point feet, double size, const Hour& at, double far = 0,
           bool mirrored = false);
void drawRoad(Canvas& c, const std::function<Point(double)>& middle,
              const std::function<double(double)>& width, Colour road, Colour ground);
void drawAir(Canvas& c, const Hour& at, Dice& dice, int count, double size);
/// The sky and its ranges above `horizon`, the ground below. `near`, from 0 to 1, tells how close the traveller
/// has come to the landmark.
void drawLand(Canvas& c, const Land& land, double horizon, double near, double unit, bool hasRoad);

}  // namespace painter
