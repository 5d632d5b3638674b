// The dark background for texts in the tower, which makes them readable in front of the night sky.
#pragma once

#include "game/controls/Create.h"

namespace game::tower {

inline Ref<NineSlice> textBackground() {
    return picture("tower/plate", "tower", {20, 20, 24, 24});
}

}  // namespace game::tower
