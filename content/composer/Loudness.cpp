#include "content/composer/Loudness.h"

#include <algorithm>
#include <cmath>

namespace composer {

namespace {

// A digital filter of second order. Call it with each sample in turn; it returns the filtered sample.
struct Filter {
    double b0, b1, b2, a1, a2;
    double firstDelay = 0, secondDelay = 0;

    double operator()(double value) {
        const double result = b0 * value + firstDelay;
        firstDelay = b1 * value - a1 * result + secondDelay;
        secondDelay = b2 * value - a2 * result;
        return result;
    }
};

// The filters of ITU-R BS.1770. Their numbers are correct only for 44,100 samples a second.
static_assert(SAMPLE_RATE == 44100);
constexpr Filter HIGH_TONE_FILTER{1.5308412300503478, -2.6509799951547297, 1.169079079921587,
                                  -1.6636551132560204, 0.7125954280732254};
constexpr Filter LOW_TONE_FILTER{1, -2, 1, -1.989169673629796, 0.9891990357870393};

/// Returns the sum of the filtered sound's energy from its beginning up to each sample.
std::vector<double> cumulativeEnergy(const Stereo& sound) {
    std::vector<double> sum(sound.left.size() + 1);
    for (const Wave* wave : {&sound.left, &sound.right}) {
        Filter raiseHighTones = HIGH_TONE_FILTER, removeLowTones = LOW_TONE_FILTER;
        double total = 0;
        for (std::size_t i = 0; i < wave->size(); ++i) {
            total += std::pow(removeLowTones(raiseHighTones((*wave)[i])), 2);
            sum[i + 1] += total;
        }
    }
    return sum;
}

}  // namespace

double loudness(const Stereo& sound, double windowSeconds) {
    const std::vector<double> sum = cumulativeEnergy(sound);
    const auto windowSamples = std::size_t(windowSeconds * SAMPLE_RATE);
    double maxEnergy = 1e-9;
    for (std::size_t end = std::min(windowSamples, sum.size() - 1); end < sum.size(); ++end)
        maxEnergy = std::max(maxEnergy, sum[end] - sum[end - std::min(windowSamples, end)]);
    return -0.691 + 10 * std::log10(maxEnergy / double(windowSamples));
}

}  // namespace composer
