// The rankings of the players and of the guilds.
#pragma once

#include "game/base/Module.h"

namespace game::rank {

class RankModule : public Module {
public:
    static constexpr const char* NAME = "rank";
    RankModule() : Module(NAME) {}

    void initialize() override;
};

}  // namespace game::rank
