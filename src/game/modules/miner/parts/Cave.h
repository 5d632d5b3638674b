// The miner in his cave, with his level in stars. The fewer hires the player has left, the more stars are
// visible.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/SceneryClock.h"
#include "game/records/miner/MinerData.h"

namespace game::miner {

class Cave : public Control {
public:
    void show(const MinerData& state);

protected:
    void initialize() override;

private:
    void onStep();

    Ref<SceneryClock> sceneryClock;
    Ref<Image> lantern, spark;
    Ref<Container> stars;
    bool isDigging = false;
    std::size_t stepCount = 0;
};

}  // namespace game::miner
