/*
 * Draws the cave and animates its lights with a clock of four steps a second. show() just stores
 * whether the miner is digging and sets the stars, and onStep() reads that on its next step, so
 * the spark can lag behind a new state by one step.
 */
#include "game/modules/miner/parts/Cave.h"

#include "game/controls/Lights.h"

namespace game::miner {

namespace {

constexpr int MAX_STARS = 8;
constexpr std::size_t STEPS_PER_SECOND = 4;
// One value per step: the seven values repeat after 1.75 seconds.
constexpr double LANTERN_ALPHAS[] = {1, 0.85, 0.95, 0.8, 0.9, 1, 0.88};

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
    for (int star = 0; star < MAX_STARS; ++star)
        stars->add(picture("miner/star", "miner"), star * 32, 0)->setVisible(false);
    sceneryClock = make<SceneryClock>(this, STEPS_PER_SECOND);
    sceneryClock->onStep(this, [this](double) { onStep(); });
}

void Cave::show(const MinerData& state) {
    isDigging = state.status != 0 && state.flag == 0;
    // lord_time is the number of hires left. With 8 left, just star 0 passes the test, with 7
    // left, stars 0 and 1 do, and with 1 or 0 left, all eight do.
    for (int star = 0; star < MAX_STARS; ++star)
        stars->childAt(star)->setVisible(state.lord_time <= MAX_STARS - star);
}

void Cave::onStep() {
    ++stepCount;
    lantern->setAlpha(LANTERN_ALPHAS[stepCount % std::size(LANTERN_ALPHAS)]);
    // While he digs, the spark is lit on steps 4, 8, 12 and so on, a quarter of a second in each
    // second.
    spark->setVisible(isDigging && stepCount % STEPS_PER_SECOND == 0);
}

}  // namespace game::miner
