#include "game/net/FrameReader.h"

#include "engine/io/Compression.h"

namespace game {

namespace {

// After this number of stray bytes in a row, the stream counts as damaged.
constexpr std::size_t MOST_STRAYS = 4096;

}  // namespace

void FrameReader::append(const engine::Bytes& bytes) {
    buffer.erase(buffer.begin(), buffer.begin() + static_cast<std::ptrdiff_t>(position));
    position = 0;
    buffer.insert(buffer.end(), bytes.begin(), bytes.end());
    aligned = false;
}

void FrameReader::clear() {
    buffer.clear();
    position = strays = 0;
    aligned = true;
}

FrameReader::Found FrameReader::next() {
    if (buffer.size() - position < headerSize())
        return Found::NeedsMore;
    const auto wordAt = [&](std::size_t offset) { return readWord(&buffer[position + offset]); };
    word = static_cast<std::int32_t>(wordAt(0));
    aligned = wordAt(0) == FRAME_MAGIC;
    if (!aligned) {
        ++position;
        return ++strays > MOST_STRAYS ? Found::Broken : Found::Stray;
    }
    strays = 0;
    const bool compressed = from == From::Server && wordAt(4) == 1;
    return takeBody(wordAt(headerSize() - 4), compressed);
}

FrameReader::Found FrameReader::takeBody(std::size_t length, bool compressed) {
    const std::size_t fixedFields = from == From::Server ? 24 : 20;
    if (length > largest || (!compressed && length < fixedFields))
        return Found::Broken;
    if (buffer.size() - position - headerSize() < length)
        return Found::NeedsMore;
    const std::uint8_t* start = buffer.data() + position + headerSize();
    position += headerSize() + length;
    if (!compressed) {
        content.assign(start, start + length);
        return Found::Message;
    }
    std::optional<engine::Bytes> inflated = engine::inflate(start, length, largest);
    if (!inflated || inflated->size() < fixedFields)
        return Found::Broken;
    content = std::move(*inflated);
    return Found::Message;
}

std::uint32_t readWord(const std::uint8_t* bytes) {
    return std::uint32_t(bytes[0]) << 24 | std::uint32_t(bytes[1]) << 16 | std::uint32_t(bytes[2]) << 8 |
           bytes[3];
}

void writeWord(std::uint32_t word, engine::Bytes& out) {
    for (int shift = 24; shift >= 0; shift -= 8)
        out.push_back(static_cast<std::uint8_t>(word >> shift));
}

}  // namespace game
