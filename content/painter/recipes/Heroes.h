// Draws heroes, soldiers and all other characters of the list in Characters.cpp.
#pragma once

#include <string>

#include "content/painter/Catalogue.h"
#include "content/painter/recipes/Stances.h"
#include "content/painter/recipes/Style.h"

namespace painter {

/// What is different about a character in one picture.
struct HeroChanges {
    /// Makes his head larger. Small pictures need this.
    double headScale = 1;
    /// 0 when he stands upright. It grows while he breathes out.
    double breath = 0;
    /// Whether he raises his weapon or strikes with it.
    Blow blow = Blow::None;
    /// Leaves out his legs, because he sits on a horse. His hips are 52 above his feet.
    bool isRiding = false;
    /// His clothes, if he does not wear those from the list of characters.
    const Arguments* clothes = nullptr;
};

/// Draws a character who stands on `feet` and looks to the right. With `scale` 1 he is about 290 high.
void drawHero(Canvas& canvas, const std::string& name, Point feet, double scale,
              const HeroChanges& changes = {});
/// Draws only the head of a character, with his hat and his beard, as large as drawHead() does.
void drawHeadWithHat(Canvas& c, const std::string& name);
/// Draws this head around `middle`, or an emoji that is not a character. Only the emoji has the `pose`.
void drawFaceOrEmoji(Canvas& c, const std::string& emoji, Point middle, double size, const Pose& pose);

}  // namespace painter
