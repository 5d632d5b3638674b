// The dark background for texts in the sky city, which makes them readable in front of the sky and the
// clouds.
#pragma once

#include "game/controls/Create.h"

namespace game::skyCity {

inline Ref<NineSlice> textBackground() {
    return picture("sky/plate", "skyCity", {16, 16, 16, 16});
}

}  // namespace game::skyCity
