// Puts many small pictures together on a large one.
#pragma once

#include <string>
#include <vector>

#include "content/painter/Canvas.h"

namespace painter {

struct NamedCanvas {
    std::string name;
    Canvas canvas;
};

/// A large picture that holds many small ones. The description is an XML text that tells the game where each
/// small picture lies.
struct Atlas {
    Canvas canvas;
    std::string description;
};

/// Puts the pictures together on one atlas. Transparent borders are cut off if that makes a picture much
/// smaller; the description then also holds the picture's full size. Equal pictures are stored only once.
/// `fileName` is the atlas's file name in the description.
Atlas makeAtlas(const std::vector<NamedCanvas>& pictures, const std::string& fileName);

}  // namespace painter
