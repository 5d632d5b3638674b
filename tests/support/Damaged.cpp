#include "support/Damaged.h"

#include <sanitizer/common_interface_defs.h>

#include <chrono>
#include <cstdlib>
#include <fstream>
#include <random>

#include "engine/core/Log.h"

using engine::Bytes;

namespace {

constexpr int INPUTS = 3000;
constexpr std::size_t LONGEST = 4096;
// Values that often cause errors when they are read as a length or a number.
constexpr std::uint8_t LIMITS[] = {0, 1, 2, 4, 127, 128, 254, 255};

Bytes current;

void keepCurrent() {
    std::ofstream("build/damaged", std::ios::binary)
        .write(reinterpret_cast<const char*>(current.data()), std::ptrdiff_t(current.size()));
}

class Damage {
public:
    explicit Damage(unsigned seed) : random(seed) {}

    Bytes damaged(const std::vector<Bytes>& samples) {
        Bytes input = any(samples);
        for (std::size_t hurts = 1 + below(6); hurts > 0; --hurts)
            hurt(input, any(samples));
        input.resize(std::min(input.size(), LONGEST));
        return input;
    }

private:
    std::size_t below(std::size_t end) { return end ? random() % end : 0; }
    const Bytes& any(const std::vector<Bytes>& samples) { return samples[below(samples.size())]; }

    void hurt(Bytes& input, const Bytes& other) {
        const std::size_t place = below(input.size()),
                          length = below(std::min<std::size_t>(input.size() - place, 16));
        const auto at = input.begin() + std::ptrdiff_t(place), after = at + std::ptrdiff_t(length);
        const std::size_t from = below(other.size());
        switch (input.empty() ? 4 : below(6)) {
            case 0:
                *at ^= std::uint8_t(1 << below(8));
                break;
            case 1:
                *at = LIMITS[below(std::size(LIMITS))];
                break;
            case 2:
                input.erase(at, after);
                break;
            case 3: {
                const Bytes again(at, after);
                input.insert(at, again.begin(), again.end());
                break;
            }
            case 4:
                input.insert(at, other.begin() + std::ptrdiff_t(from),
                             other.begin() + std::ptrdiff_t(from + below(other.size() - from)));
                break;
            default:
                input.insert(at, 1 + below(4), std::uint8_t(below(256)));
        }
    }

    std::mt19937 random;
};

}  // namespace

void feedDamaged(const std::vector<Bytes>& samples, const std::function<void(const Bytes&)>& reader) {
    using Clock = std::chrono::steady_clock;
    const char* seconds = std::getenv("DAMAGED_SECONDS");
    const auto end = Clock::now() + std::chrono::seconds(seconds ? std::atoi(seconds) : 0);
    Damage damage(seconds ? std::random_device()() : 1);
    __sanitizer_set_death_callback(keepCurrent);
    engine::setLogOutput([](std::string_view) {});
    for (int i = 0; i < INPUTS || Clock::now() < end; ++i) {
        current = damage.damaged(samples);
        reader(current);
    }
    engine::setLogOutput({});
    __sanitizer_set_death_callback(nullptr);
}
