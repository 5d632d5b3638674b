/*
 * Feeds a reader function with inputs made by damaging samples. For each round, a Damager copies a
 * random sample, changes it one to six times with pieces of other samples or random bytes, and
 * cuts it to the size limit. The input lies in a global variable while the reader runs, because
 * the sanitizer's death callback takes no arguments and must still find it.
 */
#include "support/Damaged.h"

#include <sanitizer/common_interface_defs.h>

#include <chrono>
#include <cstdlib>
#include <fstream>
#include <random>

#include "engine/core/Log.h"

using engine::Bytes;

namespace {

constexpr int MIN_INPUT_COUNT = 3000;
constexpr std::size_t MAX_INPUT_BYTES = 4096;
// Values that often cause errors when they are read as a length or a number.
constexpr std::uint8_t EDGE_VALUES[] = {0, 1, 2, 4, 127, 128, 254, 255};

Bytes currentInput;

void saveCurrentInput() {
    std::ofstream("build/damaged", std::ios::binary)
        .write(reinterpret_cast<const char*>(currentInput.data()), std::ptrdiff_t(currentInput.size()));
}

class Damager {
public:
    explicit Damager(unsigned seed) : random(seed) {}

    Bytes makeInput(const std::vector<Bytes>& samples) {
        Bytes input = randomSample(samples);
        // A change can lengthen the input, so the size limit is applied after the last one.
        for (std::size_t changes = 1 + randomBelow(6); changes > 0; --changes)
            changePart(input, randomSample(samples));
        input.resize(std::min(input.size(), MAX_INPUT_BYTES));
        return input;
    }

private:
    // Returns 0 for an empty range, which avoids a division by zero. The samples themselves must
    // not be an empty list.
    std::size_t randomBelow(std::size_t end) { return end ? random() % end : 0; }
    const Bytes& randomSample(const std::vector<Bytes>& samples) {
        return samples[randomBelow(samples.size())];
    }

    void changePart(Bytes& input, const Bytes& other) {
        // The part has at most 15 bytes and ends before the last byte: with 10 bytes and start 7,
        // the length is 0 to 2.
        const std::size_t start = randomBelow(input.size()),
                          length = randomBelow(std::min<std::size_t>(input.size() - start, 16));
        const auto partBegin = input.begin() + std::ptrdiff_t(start),
                   partEnd = partBegin + std::ptrdiff_t(length);
        const std::size_t otherStart = randomBelow(other.size());
        // Empty input has no byte to change, so it can only receive a piece of the other sample.
        switch (input.empty() ? 4 : randomBelow(6)) {
            case 0:
                *partBegin ^= std::uint8_t(1 << randomBelow(8));
                break;
            case 1:
                *partBegin = EDGE_VALUES[randomBelow(std::size(EDGE_VALUES))];
                break;
            case 2:
                input.erase(partBegin, partEnd);
                break;
            case 3: {
                // A vector must not insert a range of its own elements, so the part is copied
                // first.
                const Bytes copy(partBegin, partEnd);
                input.insert(partBegin, copy.begin(), copy.end());
                break;
            }
            case 4:
                input.insert(
                    partBegin, other.begin() + std::ptrdiff_t(otherStart),
                    other.begin() + std::ptrdiff_t(otherStart + randomBelow(other.size() - otherStart)));
                break;
            default:
                input.insert(partBegin, 1 + randomBelow(4), std::uint8_t(randomBelow(256)));
        }
    }

    std::mt19937 random;
};

}  // namespace

void testWithDamagedInput(const std::vector<Bytes>& samples,
                          const std::function<void(const Bytes&)>& reader) {
    using Clock = std::chrono::steady_clock;
    // Without the variable, the end is already reached and the seed is 1, so exactly the same 3000
    // inputs run. With it, the seed is random and the loop goes on until both the count and the
    // time are reached.
    const char* seconds = std::getenv("DAMAGED_SECONDS");
    const auto end = Clock::now() + std::chrono::seconds(seconds ? std::atoi(seconds) : 0);
    Damager damager(seconds ? std::random_device()() : 1);
    __sanitizer_set_death_callback(saveCurrentInput);
    engine::setLogOutput([](std::string_view) {});
    for (int i = 0; i < MIN_INPUT_COUNT || Clock::now() < end; ++i) {
        currentInput = damager.makeInput(samples);
        reader(currentInput);
    }
    engine::setLogOutput({});
    __sanitizer_set_death_callback(nullptr);
}
