// Cuts the stream of bytes into messages.
#pragma once

#include "engine/core/Value.h"

namespace game {

/// What every frame begins with, in both directions.
inline constexpr std::uint32_t FRAME_MAGIC = 0x88301C24;
/// More than any honest message has; whoever sends it is cut off.
inline constexpr std::size_t LARGEST_FRAME = 16 << 20;

/// Numbers are big-endian.
std::uint32_t readWord(const std::uint8_t* bytes);
void writeWord(std::uint32_t word, engine::Bytes& out);

class FrameReader {
public:
    enum class From { Server, Client };
    enum class Found {
        /// A whole message: see body().
        Message,
        /// A byte that begins no frame was passed over: see strayWord().
        Stray,
        /// The rest has yet to arrive.
        NeedsMore,
        /// The stream is corrupt or hostile: close the connection.
        Broken
    };

    /// Whoever sends more than `largest` bytes in one frame is Broken.
    explicit FrameReader(From from, std::size_t largest = LARGEST_FRAME) : from(from), largest(largest) {}

    void append(const engine::Bytes& bytes);
    Found next();
    /// Bytes that wait to be looked at.
    std::size_t waiting() const { return buffer.size() - position; }
    /// Forgets all bytes; a new connection begins with none.
    void clear();

    /// The message, inflated if it came compressed.
    const engine::Bytes& body() const { return content; }
    std::int32_t strayWord() const { return word; }
    /// Whether what is left over begins like a frame.
    bool isAligned() const { return aligned; }

private:
    std::size_t headerSize() const { return from == From::Server ? 12 : 8; }
    Found takeBody(std::size_t length, bool compressed);

    const From from;
    const std::size_t largest;
    engine::Bytes buffer;
    std::size_t position = 0;
    engine::Bytes content;
    std::int32_t word = 0;
    std::size_t strays = 0;
    bool aligned = false;
};

}  // namespace game
