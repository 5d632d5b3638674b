// Draws the landscapes of the campaign and of other screens. A landscape is described by the shape of its
// mountains, the time of day or season, a landmark and its plants.
#pragma once

#include "content/painter/Catalogue.h"
#include "content/painter/recipes/SkyAndHills.h"

namespace painter {

/// The colours of a landscape at a time of day, in a season or in a mood such as "war". `air` is the colour
/// of the haze in front of distant things.
struct Hour {
    std::vector<Colour> sky;
    Colour light, air, rock, ground, road;
    /// What flies in the air: 'p' petals, 's' snow, 'e' sparks of fire, 'g' fireflies, 'd' dust.
    char particles;
};
/// Throws when there is no such name.
const Hour& hour(const std::string& name);

/// `shape` is one of hills, peaks, pillars, dunes, mesas and cones. `hour` is a name for hour(). The same
/// `seed` always gives the same landscape.
struct Land {
    std::string shape, hour, landmark;
    std::vector<std::string> plants;
    unsigned seed;
};
/// Reads the arguments SHAPE HOUR LANDMARK PLANT,PLANT [seed=NUMBER].
Land parseLand(const Arguments& words);

/// Returns a value from 0 to 1 that changes smoothly with x. The same arguments always give the same value.
double noise(double x, unsigned seed);
/// Draws a soft ellipse whose edge fades away. `rx` and `ry` are its radii.
void drawSoftSpot(Canvas& c, Point at, double rx, double ry, Colour colour);
/// Darkens the edges of the picture, up to this distance from them.
void darkenEdges(Canvas& c, double depth);
/// Draws an emoji that stands on the ground, in the light of the hour. A word such as "🌳~330" also turns its
/// colours, by this angle on the colour wheel. `distance`, from 0 to 1, makes it paler.
void drawOnGround(Canvas& c, const std::string& word, Point feet, double size, const Hour& hour,
                  double distance = 0, bool isMirrored = false);
/// Draws a character who stands on the ground and looks to the right, or to the left if his height is
/// negative. `words` can contain other clothes than those in the list of characters.
void drawPerson(Canvas& c, const std::string& name, Point feet, double height, const Hour& hour,
                const Arguments& words = {});
/// Draws a road. `middle` and `width` get a value from 0 to 1, from one end of the road to the other.
void drawRoad(Canvas& c, const std::function<Point(double)>& middle,
              const std::function<double(double)>& width, Colour road, Colour ground);
/// Draws petals, snow or whatever else flies in the air at this hour.
void drawParticles(Canvas& c, const Hour& hour, Dice& dice, int count, double size);
/// Draws the sky and the mountains above `horizon`, and the ground below it. `closeness`, from 0 to 1, says
/// how close the player has come to the landmark. `scale` is the size of things in the landscape. `hasRoad`
/// is for pictures on which the caller draws a road afterwards: they show more plants, and the landmark
/// stands farther to the right.
void drawLand(Canvas& c, const Land& land, double horizon, double closeness, double scale, bool hasRoad);

}  // namespace painter
