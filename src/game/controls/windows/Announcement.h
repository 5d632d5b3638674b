// News that go by themselves lie on a band that fades at both ends; boxes with a rim wait for an answer.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/windows/BaseAlert.h"

namespace game {

inline void layOnBand(BaseAlert& news) {
    news.setBackground(picture("announcement", "themeworks", {200, 20, 80, 60}));
}

}  // namespace game
