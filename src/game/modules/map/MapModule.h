// The campaign: chapters of stages along a road, the stamina they cost, and sweeps of those already won.
//
// Hears, just before it is opened: "setOpenType" with 3 (show the newest chapter) or 1 (the one last shown);
// "setChapter" with the id of the chapter to show.
// Hears at any time: "BuyStamina", with 1 when the player was turned away for the lack of it; "ShowStrategy", which opens
// the map if need be; and, while it is shown, "ShowRecruit".
// Raises "fightNpcRequest" when a fight is asked for. Answers "mapId": the chapter shown, or about to be.
// Its controls are named "orvaliaWarMapWin", "listNode", "fight", "strategy", "sweep" and "close".
#pragma once

#include "game/base/Module.h"

namespace game::map {

class MapModule : public Module {
public:
    static constexpr const char* NAME = "map";

    MapModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::map
