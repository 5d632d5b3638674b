// Finds the pictures of a battle. Most of them are optional, so a missing one is not reported as an error.
#pragma once

#include "game/controls/MultiStateMovieClip.h"

namespace game {

/// Returns the textures whose names begin with `prefix`, in the order of their names. The list is empty if
/// the atlas is not loaded.
std::vector<Ref<Texture>> framesOf(std::string_view atlas, std::string_view prefix);
/// Returns null if there is no such texture or the atlas is not loaded.
Ref<Texture> optionalTexture(std::string_view atlas, std::string_view name);

}  // namespace game
