// The sky city: stages above one another, each a ladder of a few fights, to be climbed or swept.
//
// The city opens it, and whoever had it open and went to the shop for badges comes back to it.
//
// The guide listens to `skyCitySelectWin` in its view: "addedToStage", and "GuideSelectNode" when a stage has been
// tapped. Its list "stages" holds them; the first one lies 375 below its top, 230 by 100. "openChallengeWinRequest"
// on the view tells that the player goes in.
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
