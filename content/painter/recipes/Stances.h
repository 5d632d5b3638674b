// How characters stand, and how they strike with the things in their hands.
#pragma once

#include <string>

#include "content/painter/Canvas.h"
#include "content/painter/Catalogue.h"

namespace painter {

/// The two parts of a blow: first a character raises his weapon, then he strikes.
enum class Blow { None, Raise, Strike };
/// Returns the part that the word `blow` names: `blow=raise` or `blow=strike`.
Blow blowOf(const Arguments& arguments);

/// `right` and `left` are the hands of a character in the picture.
struct Stance {
    Point right, left;
    /// The angle of the thing in his right hand. If `grip` is not 0, the left hand holds it too, this far
    /// below the right one.
    double degrees = 0, grip = 0;
    /// He leans forwards and lowers his head, both in degrees. `stride` moves his feet apart.
    double lean = 0, nod = 0, stride = 6;
    double leftDegrees = -20;
    /// How far a long weapon is pulled back, so that it does not leave the picture.
    double slide = 0;
    /// The things in his hands, see Weapons.cpp. An empty hand has none.
    std::string rightThing = {}, leftThing = {};
    /// How far he bends his knees.
    double crouch = 0;

    /// Returns the place of the left hand. It is on the weapon if both hands hold it.
    Point leftHand() const;
};

/// Returns how a character with these clothes and things stands or strikes.
Stance stanceOf(const Arguments& clothes, Blow blow = Blow::None);

/// What a weapon draws into the air when a character strikes or shoots with it.
struct Strike {
    /// How the game moves the picture: cut, thrust, crush or gust.
    std::string motion;
    /// What the picture shows, see Strikes.cpp.
    std::string shape;
    /// Empty for the colour of his belt.
    std::string colour = {};
};

/// Returns the strike of this figure. One that is not in the list of characters shoots arrows, like a tower.
Strike strikeOf(const std::string& figure);

}  // namespace painter
