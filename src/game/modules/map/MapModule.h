// The campaign: chapters with missions, the stamina that missions cost, and sweeps of missions that the
// player has already won.
//
// Receives these events just before the map opens:
// - "setOpenType": 3 shows the newest chapter, 1 the chapter that was shown last
// - "setChapter" with the id of a chapter: shows this chapter
//
// Receives these events at any time:
// - "BuyStamina": opens the pop-up that sells stamina. With the data 1, its title says that the player has
//   too little stamina.
// - "ShowStrategy": opens the map if necessary, and shows how other players have won the current mission
// - "ShowRecruit": shows the hero who can be recruited, but only while the map is open
//
// Raises "fightNpcRequest" when the player starts a battle. Answers "mapId" with the id of the chapter that
// is shown, or that will be shown next.
//
// The guide finds the window, the list of missions, and the button that starts a mission by their names:
// "orvaliaWarMapWin", "listNode" and "fight".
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
