// The window of the arena: the choice between the ladder and the encounters, the ladder itself, the player's
// defence and the honour shop.
//
// It receives the following events:
// - "Open" opens the window. The data says what it shows first: 0 the choice, 1 the ladder, 2 the encounters,
//   3 the points window of the encounters.
// - "battlefieid_see" and "openRankArena" load the reports and the ladder. The city raises them, to find out
//   whether there are fights that the player has not seen.
//
// The guide for new players points at "btnRankArena" on the choice, and waits for the module's event
// "enterRankArena". Then it points at the buttons in the rows of "lstRankArena". If you move them, change the
// guide too.
#pragma once

#include "game/base/Module.h"

namespace game::rankArena {

class RankArenaModule : public Module {
public:
    static constexpr const char* NAME = "rankArena";
    RankArenaModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::rankArena
