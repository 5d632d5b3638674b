// Loads the player's results in the arena, and raises "arenaInfoCheckSportResult" with a SportPointVO.
#pragma once

#include "game/base/Model.h"
#include "game/records/arenaInfo/SportPointVO.h"

namespace game::arenaInfo {

class ArenaInfoModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::arenaInfo
