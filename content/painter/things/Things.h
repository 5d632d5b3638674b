// The things of the game's world that we draw ourselves, because the font has no picture that fits ancient China
// and our heroes.
#pragma once

#include <map>
#include <string_view>

#include "content/painter/Canvas.h"

namespace painter {

/// Draws a thing around (0, 0). It may reach 198 to each side.
using Thing = void (*)(Canvas&);
/// The things by their names. A thing that is the same as in the font has the name of the emoji.
using Things = std::map<std::string_view, Thing>;

/// Returns null for an emoji that the font shows well enough.
Thing findThing(std::string_view name);

}  // namespace painter
