// Asks for the player's sheet, and raises "arenaInfoCheckSportResult" with its SportPointVO.
#pragma once

#include "game/base/Model.h"
#include "game/records/arenaInfo/SportPointVO.h"

namespace game::arenaInfo {

class ArenaInfoModel : public Model {
public:
    void initialize() override;
};

}  // namespace game::arenaInfo
