// The gem mine, a page of the activities window. The player pays a miner, who finds more than he costs.
#pragma once

#include "game/base/Module.h"

namespace game::miner {

class MinerModule : public Module {
public:
    static constexpr const char* NAME = "miner";

    MinerModule() : Module(NAME) {}
    void initialize() override;
};

}  // namespace game::miner
