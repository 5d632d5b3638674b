// Writes pictures as PNG files.
#pragma once

#include <string>

#include "content/painter/Canvas.h"

namespace painter {

/// Returns the bytes of a PNG file. Uses the fastest compression, because the build writes many of these
/// files.
std::string encodePng(const Canvas& canvas);

}  // namespace painter
