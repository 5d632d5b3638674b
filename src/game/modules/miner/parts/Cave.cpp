#include "game/modules/miner/parts/Cave.h"

#include "game/controls/Lights.h"

namespace game::miner {

namespace {

constexpr int STARS = 8;
constexpr std::size_t STEPS_A_SECOND = 4;
constexpr double FLICKER[] = {1, 0.85, 0.95, 0.8, 0.9, 1, 0.88};

}  // namespace

void Cave::initialize() {
    setTouchable(false);
    add(picture("miner/miner-man", "miner"));
    lantern = add(light("glow", {130, 130}, 0x905020, 1), 63, 102);
    spark = add(light("spark", {70, 70}, 0xFFF0C0, 1), 283, 233);
    spark->setVisible(false);
    add(picture("miner/minerLevel", "miner"), 104, 372);
    add(picture("miner/star-bg", "miner"), 28, 412);
    stars = add(make<Container>(), 41, 417);
    stars->setName("minerStars");
    for (int star = 0; star < STARS; ++star)
        stars->add(picture("miner/star", "miner"), star * 32, 0)->setVisible(false);
    scenery = make<SceneryClock>(this, STEPS_A_SECOND);
    scenery->onStep(this, [this](double) { onStep(); });
}

void Cave::show(const MinerData& state) {
    isDigging = state.status != 0 && state.flag == 0;
    for (int star = 0; star < STARS; ++star)
        stars->childAt(star)->setVisible(state.lord_time <= STARS - star);
}

void Cave::onStep() {
    ++steps;
    lantern->setAlpha(FLICKER[steps % std::size(FLICKER)]);
    spark->setVisible(isDigging && steps % STEPS_A_SECOND == 0);
}

}  // namespace game::miner
