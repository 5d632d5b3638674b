// The world's boss: all players wear him down together, and are paid by the damage that each has done.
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
