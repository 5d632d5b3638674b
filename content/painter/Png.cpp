/*
 * Turns a cairo canvas into the bytes of a PNG file in memory. encodePng first has encodePixels
 * convert the drawing to filtered lines, then packs these with zlib and wraps the result in
 * chunks. The helpers append to a string that the caller owns, so the order of the calls is the
 * order of the bytes in the file.
 */
#include "content/painter/Png.h"

#include <zlib.h>

#include <array>
#include <cstdint>
#include <stdexcept>
#include <vector>

namespace painter {

namespace {

// Appends the highest byte first, as PNG requires: 258 becomes the bytes 0, 0, 1, 2.
void appendNumber(std::string& bytes, std::uint32_t number) {
    for (int shift = 24; shift >= 0; shift -= 8)
        bytes += char(number >> shift & 255);
}

void appendChunk(std::string& file, const std::string& kind, const std::string& content) {
    // The length counts only the content, while the checksum below covers the kind as well.
    appendNumber(file, std::uint32_t(content.size()));
    std::string body = kind + content;
    file += body;
    appendNumber(file,
                 std::uint32_t(crc32(0, reinterpret_cast<const Bytef*>(body.data()), uInt(body.size()))));
}

// Returns the pixels as a PNG file stores them: not multiplied by alpha, and each line as its difference from
// the line above. Smooth pictures become smallest that way.
std::string encodePixels(const Canvas& canvas) {
    constexpr char DIFFERENCE_TO_ABOVE = 2;
    // Finishes pending drawing, so that the memory read below is up to date.
    cairo_surface_flush(canvas.surface());
    const std::uint8_t* data = cairo_image_surface_get_data(canvas.surface());
    int stride = cairo_image_surface_get_stride(canvas.surface());
    std::size_t length = std::size_t(canvas.width()) * 4;
    // `above` starts as zeros, so the first line is stored unchanged.
    std::vector<std::uint8_t> above(length), line(length);
    std::string lines;
    lines.reserve((length + 1) * std::size_t(canvas.height()));
    for (int y = 0; y < canvas.height(); ++y) {
        const std::uint8_t* from = data + std::size_t(y) * std::size_t(stride);
        for (std::size_t i = 0; i < length; i += 4) {
            unsigned alpha = from[i + 3];
            for (std::size_t channel = 0; channel < 3; ++channel) {
                // On a little-endian machine cairo stores blue, green, red, alpha; this reads them
                // as red, green, blue.
                unsigned value = from[i + 2 - channel];
                // Divides by alpha with rounding: value 64 at alpha 128 gives 16384 / 128 = 128.
                // Alpha 0 must not reach the division.
                line[i + channel] = std::uint8_t(alpha ? (value * 255 + alpha / 2) / alpha : 0);
            }
            line[i + 3] = std::uint8_t(alpha);
        }
        lines += DIFFERENCE_TO_ABOVE;
        // Differences wrap around at 256, so 3 below 5 is stored as 254.
        for (std::size_t i = 0; i < length; ++i)
            lines += char(line[i] - above[i]);
        above.swap(line);
    }
    return lines;
}

}  // namespace

std::string encodePng(const Canvas& canvas) {
    // Lower levels make the files a tenth larger. Higher levels take much longer, and save little.
    constexpr int COMPRESSION_LEVEL = 4;
    std::string lines = encodePixels(canvas);
    uLongf size = compressBound(uLong(lines.size()));
    std::string packed(size, '\0');
    // `size` goes in as the room in `packed` and comes out as the length used.
    if (compress2(reinterpret_cast<Bytef*>(packed.data()), &size,
                  reinterpret_cast<const Bytef*>(lines.data()), uLong(lines.size()),
                  COMPRESSION_LEVEL) != Z_OK)
        throw std::runtime_error("could not pack a picture");
    packed.resize(size);

    std::string header;
    appendNumber(header, std::uint32_t(canvas.width()));
    appendNumber(header, std::uint32_t(canvas.height()));
    constexpr std::array<char, 5> EIGHT_BITS_RGBA{8, 6, 0, 0, 0};
    header.append(EIGHT_BITS_RGBA.data(), EIGHT_BITS_RGBA.size());

    std::string file = "\x89PNG\r\n\x1a\n";
    appendChunk(file, "IHDR", header);
    appendChunk(file, "IDAT", packed);
    appendChunk(file, "IEND", "");
    return file;
}

}  // namespace painter
