/*
 * Packs the alpha channel of an uncompressed picture into one bit per pixel, set only where alpha
 * is 255, so that an area can be tested up to 64 pixels at a time. The constructor stores the rows
 * from top to bottom and begins each row with a new word; isOpaque relies on this layout. A
 * compressed or empty picture leaves the bits empty, and then each query returns false.
 */
#include "engine/render/OpaquePixels.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr int BITS_PER_WORD = 64;
constexpr std::uint64_t ALL_BITS = ~std::uint64_t(0);
// How far the neighbouring pixels are mixed into an edge: half a pixel, minus a tolerance for rounding
// errors.
constexpr double EDGE_PIXELS = 0.49;

}  // namespace

OpaquePixels::OpaquePixels(const Picture& picture) {
    if (picture.compression || picture.isEmpty())
        return;
    width = picture.width;
    height = picture.height;
    wordsPerRow = std::size_t(width + BITS_PER_WORD - 1) / BITS_PER_WORD;
    bits.reserve(wordsPerRow * std::size_t(height));
    const std::uint8_t* pixel = picture.pixels.data();
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; x += BITS_PER_WORD) {
            std::uint64_t word = 0;
            for (int bit = 0, end = std::min(BITS_PER_WORD, width - x); bit < end; ++bit, pixel += 4)
                word |= std::uint64_t(pixel[3] == 255) << bit;
            bits.push_back(word);
        }
}

bool OpaquePixels::isOpaque(const Rect& part) const {
    // The sizes are tested with a negated >=, so a NaN size also returns false.
    if (bits.empty() || !(part.width >= 0 && part.height >= 0))
        return false;
    const auto pixel = [](double coordinate, int count) {
        return int(std::clamp(coordinate, 0.0, count - 1.0));
    };
    const int left = pixel(part.x - EDGE_PIXELS, width), right = pixel(part.right() + EDGE_PIXELS, width);
    const int top = pixel(part.y - EDGE_PIXELS, height), bottom = pixel(part.bottom() + EDGE_PIXELS, height);
    // The masks hide the columns outside left to right. With left = 70 and right = 130, leftMask
    // drops the lowest 6 bits of word 1, and rightMask keeps bits 0 to 2 of word 2. If both
    // columns lie in the same word, the loop below is skipped and both masks apply together.
    const std::uint64_t leftMask = ALL_BITS << left % BITS_PER_WORD,
                        rightMask = ALL_BITS >> (BITS_PER_WORD - 1 - right % BITS_PER_WORD);
    for (int y = top; y <= bottom; ++y) {
        const std::uint64_t* row = &bits[std::size_t(y) * wordsPerRow];
        std::uint64_t mask = leftMask, transparentBits = 0;
        for (int word = left / BITS_PER_WORD; word < right / BITS_PER_WORD; ++word, mask = ALL_BITS)
            transparentBits |= mask & ~row[word];
        if (transparentBits || (mask & rightMask & ~row[right / BITS_PER_WORD]))
            return false;
    }
    return true;
}

}  // namespace engine
