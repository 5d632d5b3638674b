// The sky city: the player enters one of several areas, and wins its floors one after the other. If he knows
// an area well enough, he can win all its remaining floors at once by a sweep.
//
// The player can go from here to the shop in which he pays with medals. After he has closed the shop, the
// arena opens this window again.
//
// The guide for new players points at the last entry of the list "stages" in `skyCitySelectWin`, and waits
// until this window raises "GuideSelectNode". Then it waits until the view receives
// "openChallengeWinRequest", which means that the player enters the area.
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
