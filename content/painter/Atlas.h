// Many small pictures on a large one.
#pragma once

#include <string>
#include <vector>

#include "content/painter/Canvas.h"

namespace painter {

struct NamedCanvas {
    std::string name;
    Canvas canvas;
};

/// Many pictures on one, and the description by which the game finds them again.
struct Atlas {
    Canvas canvas;
    std::string description;
};

/// Empty borders are cut off where that saves much; the description keeps the full frame. Equal pictures
/// share their place.
Atlas makeAtlas(const std::vector<NamedCanvas>& pictures, const std::string& fileName);

}  // namespace painter
