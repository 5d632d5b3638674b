#include "content/composer/Loudness.h"

#include <algorithm>
#include <cmath>

namespace composer {

namespace {

// A digital filter of second order. Call it with each sample in turn; it returns the filtered sample.
struct Filter {
    double b0, b1, b2, a1, a2;
    double first = 0, second = 0;

    double operator()(double value) {
        const double result = b0 * value + first;
        first = b1 * value - a1 * result + second;
        second = b2 * value - a2 * result;
        return result;
    }
};

// The filters of ITU-R BS.1770. Their numbers are correct only for 44,100 samples a second.
static_assert(RATE == 44100);
constexpr Filter HEAD{1.5308412300503478, -2.6509799951547297, 1.169079079921587, -1.6636551132560204,
                      0.7125954280732254};
constexpr Filter LOW_TONES{1, -2, 1, -1.989169673629796, 0.9891990357870393};

/// Returns the sum of the filtered sound's energy from its beginning up to each sample.
std::vector<double> energy(const Stereo& sound) {
    std::vector<double> sum(sound.left.size() + 1);
    for (const Wave* wave : {&sound.left, &sound.right}) {
        Filter head = HEAD, low = LOW_TONES;
        double all = 0;
        for (std::size_t i = 0; i < wave->size(); ++i) {
            all += std::pow(low(head((*wave)[i])), 2);
            sum[i + 1] += all;
        }
    }
    return sum;
}

}  // namespace

double loudness(const Stereo& sound, double seconds) {
    const std::vector<double> sum = energy(sound);
    const auto window = std::size_t(seconds * RATE);
    double most = 1e-9;
    for (std::size_t end = std::min(window, sum.size() - 1); end < sum.size(); ++end)
        most = std::max(most, sum[end] - sum[end - std::min(window, end)]);
    return -0.691 + 10 * std::log10(most / double(window));
}

}  // namespace composer
