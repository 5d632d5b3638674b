#pragma once

#include "Canvas.h"

#include <string>
#include <vector>

namespace painter {

struct NamedCanvas {
    std::string name;
    Canvas canvas;
};

// Many pictures on one, and the description by which the game finds them again.
struct Atlas {
    Canvas canvas;
    std::string description;
};

// Empty borders are cut off where that saves much; the description keeps the full frame. Equal pictures
// share their place.
Atlas makeAtlas(const std::vector<NamedCanvas>& pictures, const std::string& fileName);

}  // namespace painter
