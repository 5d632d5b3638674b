// The pictures of the treasures in the underground city.
#pragma once

#include "game/controls/Create.h"

namespace game::downCity {

/// The name of the atlas with these pictures. Each window that shows them must load it with
/// Atlases::loadForWindow().
inline constexpr const char* TREASURE_ATLAS = "undertomb";

/// Returns the picture for a kind of treasure: "item", "S" for silver, or "G" for gold. Returns null for any
/// other kind.
Ref<Texture> treasurePicture(std::string_view kind, int itemId);
/// Like treasurePicture(), but also returns a picture for cards and for all other currencies.
Ref<Texture> rewardPicture(std::string_view kind, int itemId);

}  // namespace game::downCity
