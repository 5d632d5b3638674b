// The ranked arena: the choice between ladder and encounters, the ladder, the defence and the honour shop.
//
// It hears "Open" with what the window opens with: 0 the choice, 1 the ladder, 2 the encounters, 3 their ranks.
// "battlefieid_see" and "openRankArena" look for fights that the player has not seen: the city tells them.
//
// The new player's guide points at "btnRankArena" on the choice, waits on the front for "enterRankArena", and
// then points at "lstRankArena", whose rows have their buttons at 765, 100 wide.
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
