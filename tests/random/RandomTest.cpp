// Lets the random player visit each feature once. A run can only be repeated exactly if it has a process of
// its own, as with ctest and scripts/random.
#include <cstdlib>
#include <iostream>

#include "random/RandomPlayer.h"

namespace {

int environmentNumber(const char* name, int defaultValue) {
    const char* text = getenv(name);
    return text ? std::atoi(text) : defaultValue;
}

struct Random : testing::TestWithParam<Visit> {};

}  // namespace

void PrintTo(const Visit& visit, std::ostream* out) {
    *out << visit.feature;
}

TEST_P(Random, Plays) {
    const Visit& visit = GetParam();
    const int seed = environmentNumber("SEED", 1), steps = environmentNumber("STEPS", 300);
    // Print the command for this run at the beginning, so that it can also be read after a crash.
    std::cout << "scripts/random " << visit.feature << ' ' << seed << ' ' << steps << std::endl;
    RandomPlayer player(static_cast<unsigned>(seed));
    if (!player.play(visit, steps))
        return;
    if (!HasFailure())
        player.check(visit);
    if (!HasFailure())
        return;
    player.save("random-" + visit.feature);
    std::cout << player.diary(40) << "The screen is in build/pictures/random-" << visit.feature << ".png\n";
}

INSTANTIATE_TEST_SUITE_P(, Random, testing::ValuesIn(allVisits()),
                         [](const auto& info) { return info.param.feature; });
