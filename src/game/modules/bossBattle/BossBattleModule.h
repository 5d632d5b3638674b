// The world boss. All players fight him together, and each player is rewarded for the damage that he has
// done.
#pragma once

#include "game/base/Module.h"

namespace game::bossBattle {

class BossBattleModule : public Module {
public:
    static constexpr const char* NAME = "bossBattle";

    BossBattleModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::bossBattle
