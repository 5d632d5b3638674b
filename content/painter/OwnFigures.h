// What the emoji font shows in a way that does not belong to this land.
#pragma once

#include <string>
#include <string_view>

#include "content/painter/Canvas.h"

namespace painter {

/// Paints a figure on a sheet of 400 by 400. None where the font's own will do.
using Drawing = void (*)(Canvas&);
Drawing ownDrawing(std::string_view emoji);

/// The font's people are yellow, unless they are asked for in another skin.
std::string withNaturalSkin(std::string_view emoji);

}  // namespace painter
