// The pictures of the treasures in the underground city.
#pragma once

#include "game/controls/Create.h"

namespace game::downCity {

/// The name of the atlas with these pictures. Each window that shows them must load it with
/// Atlases::keepFor().
inline constexpr const char* TREASURES = "undertomb";

Ref<Texture> pictureOfItem(int item);
/// Returns the picture for a kind of treasure: "item", "S" for silver, or "G" for gold. Returns null for any
/// other kind.
Ref<Texture> pictureOf(std::string_view kind, int item);

}  // namespace game::downCity
