// The pictures of a battle, most of which are optional: whoever lacks one does without, and nobody complains.
#pragma once

#include "game/controls/MultiStateMovieClip.h"

namespace game {

/// In name order; none when the atlas is not loaded.
std::vector<Ref<Texture>> framesOf(std::string_view atlas, std::string_view prefix);
/// Null when there is none.
Ref<Texture> optionalTexture(std::string_view atlas, std::string_view name);

}  // namespace game
