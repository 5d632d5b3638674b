// Pictures as files.
#pragma once

#include <string>

#include "content/painter/Canvas.h"

namespace painter {

/// The canvas as the bytes of a PNG file. Packed lightly: such a file is read by every start of the game,
/// and written in everybody's build.
std::string encodePng(const Canvas& canvas);

}  // namespace painter
