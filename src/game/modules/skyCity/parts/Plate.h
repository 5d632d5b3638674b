// What words stand on, over sky and clouds.
#pragma once

#include "game/controls/Create.h"

namespace game::skyCity {

inline Ref<NineSlice> plate() {
    return picture("sky/plate", "skyCity", {16, 16, 16, 16});
}

}  // namespace game::skyCity
