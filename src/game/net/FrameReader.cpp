/*
 * Collects bytes in a buffer and cuts whole messages out of it. After each append(), the caller
 * repeats next() until it returns NeedsMore or Broken. `position` marks how far the buffer has
 * been used, and an incomplete frame stays there until later bytes complete it.
 */
#include "game/net/FrameReader.h"

#include "engine/io/Compression.h"

namespace game {

namespace {

// After this number of stray bytes in a row, the stream counts as damaged.
constexpr std::size_t MAX_STRAY_BYTES = 4096;

}  // namespace

void FrameReader::append(const engine::Bytes& bytes) {
    // Used bytes are removed only here, so next() can move on without shifting the buffer for
    // every message.
    buffer.erase(buffer.begin(), buffer.begin() + static_cast<std::ptrdiff_t>(position));
    position = 0;
    buffer.insert(buffer.end(), bytes.begin(), bytes.end());
    isAligned_ = false;
}

void FrameReader::clear() {
    buffer.clear();
    position = strayCount = 0;
    isAligned_ = true;
}

FrameReader::Result FrameReader::next() {
    if (buffer.size() - position < headerSize())
        return Result::NeedsMore;
    const auto wordAt = [&](std::size_t offset) { return readWord(&buffer[position + offset]); };
    strayWord_ = static_cast<std::int32_t>(wordAt(0));
    isAligned_ = wordAt(0) == FRAME_MAGIC;
    // Skip just one byte, because a frame can begin at any offset. The 4097th stray byte in a row
    // gives Broken.
    if (!isAligned_) {
        ++position;
        return ++strayCount > MAX_STRAY_BYTES ? Result::Broken : Result::Stray;
    }
    strayCount = 0;
    const bool isCompressed = from == From::Server && wordAt(4) == 1;
    // The length is the last word of the header: at offset 8 in frames from the server, at offset
    // 4 in those from the client.
    return readBody(wordAt(headerSize() - 4), isCompressed);
}

FrameReader::Result FrameReader::readBody(std::size_t length, bool isCompressed) {
    const std::size_t minBytes = from == From::Server ? 24 : 20;
    // Check the length before waiting for the content, so that a damaged length is refused at
    // once. Compressed content may be shorter than the minimum, which is therefore checked again
    // after inflating.
    if (length > maxBytes || (!isCompressed && length < minBytes))
        return Result::Broken;
    if (buffer.size() - position - headerSize() < length)
        return Result::NeedsMore;
    const std::uint8_t* start = buffer.data() + position + headerSize();
    position += headerSize() + length;
    if (!isCompressed) {
        body_.assign(start, start + length);
        return Result::Message;
    }
    std::optional<engine::Bytes> inflated = engine::inflate(start, length, maxBytes);
    if (!inflated || inflated->size() < minBytes)
        return Result::Broken;
    body_ = std::move(*inflated);
    return Result::Message;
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
