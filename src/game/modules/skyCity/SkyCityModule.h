// The sky city: the player enters one of several areas, and wins its floors one after the other. His
// victories raise his mastery of the area. At 100 %, he can win all its remaining floors at once by a sweep.
//
// The player can go from here to the shop in which he pays with medals. After he has closed the shop, the
// arena opens this window again.
//
// The new player's guide uses these parts of the view:
// - The list "stages" in `skyCitySelectWin`. The guide points at its last entry, which is the first area.
// - "GuideSelectNode", which `skyCitySelectWin` raises when the player has tapped an area.
// - "openChallengeWinRequest", which bubbles up to the view when the player enters the area.
#pragma once

#include "game/base/Module.h"

namespace game::skyCity {

class SkyCityModule : public Module {
public:
    static constexpr const char* NAME = "skyCity";

    SkyCityModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::skyCity
