// For tests, which look at few of the pictures that the game loads: see Picture::decodeWhenSeen().
#pragma once

#include "engine/render/Picture.h"

namespace engine {

/// What a PNG tells with its first bytes: its size. In place of the file it keeps the path, so the file has to stay
/// where it is. Empty for any other file.
Picture glimpse(const std::string& path);

/// Decodes what has waited, wherever the file is.
Picture lookAt(Picture unseen);

}  // namespace engine
