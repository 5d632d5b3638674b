#include "engine/render/OpaquePixels.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr int WORD = 64;
constexpr std::uint64_t ALL = ~std::uint64_t(0);
// How far the neighbouring pixels are mixed into an edge: half a pixel, minus a tolerance for rounding
// errors.
constexpr double REACH = 0.49;

}  // namespace

OpaquePixels::OpaquePixels(const Picture& picture) {
    if (picture.compression || picture.isEmpty())
        return;
    width = picture.width;
    height = picture.height;
    wordsARow = std::size_t(width + WORD - 1) / WORD;
    bits.reserve(wordsARow * std::size_t(height));
    const std::uint8_t* pixel = picture.pixels.data();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; x += WORD) {
            std::uint64_t word = 0;
            for (int bit = 0, end = std::min(WORD, width - x); bit < end; ++bit, pixel += 4)
                word |= std::uint64_t(pixel[3] == 255) << bit;
            bits.push_back(word);
        }
}

bool OpaquePixels::fill(const Rect& part) const {
    if (bits.empty() || !(part.width >= 0 && part.height >= 0))
        return false;
    const auto pixel = [](double place, int count) { return int(std::clamp(place, 0.0, count - 1.0)); };
    const int left = pixel(part.x - REACH, width), right = pixel(part.right() + REACH, width);
    const int top = pixel(part.y - REACH, height), bottom = pixel(part.bottom() + REACH, height);
    const std::uint64_t fromLeft = ALL << left % WORD, toRight = ALL >> (WORD - 1 - right % WORD);
    for (int y = top; y <= bottom; ++y) {
        const std::uint64_t* row = &bits[std::size_t(y) * wordsARow];
        std::uint64_t wanted = fromLeft, missing = 0;
        for (int word = left / WORD; word < right / WORD; ++word, wanted = ALL)
            missing |= wanted & ~row[word];
        if (missing || (wanted & toRight & ~row[right / WORD]))
            return false;
    }
    return true;
}

}  // namespace engine
