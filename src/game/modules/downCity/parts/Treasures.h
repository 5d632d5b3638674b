// The pictures of what lies below the ground.
#pragma once

#include "game/controls/Create.h"

namespace game::downCity {

/// The atlas. Each window that shows it keeps it.
inline constexpr const char* TREASURES = "undertomb";

Ref<Texture> pictureOfItem(int item);
/// By a treasure's kind: an item, silver or gold; null for anything else.
Ref<Texture> pictureOf(std::string_view kind, int item);

}  // namespace game::downCity
