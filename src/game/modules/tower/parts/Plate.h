// What words of the tower stand on, over the night.
#pragma once

#include "game/controls/Create.h"

namespace game::tower {

inline Ref<NineSlice> plate() {
    return picture("tower/plate", "tower", {20, 20, 24, 24});
}

}  // namespace game::tower
