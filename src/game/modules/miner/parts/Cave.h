// The miner in his cave. The stars below him show his level: one star, and one more after each hire of the
// day, up to eight.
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
