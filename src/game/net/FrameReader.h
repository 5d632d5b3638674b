// Splits the bytes that arrive from the network into messages. Both the client and the local server use this
// class.
#pragma once

#include "engine/core/Value.h"

namespace game {

/// The 4 bytes at the start of every frame, in both directions.
inline constexpr std::uint32_t FRAME_MAGIC = 0x88301C24;
/// The largest allowed content of one frame, in bytes. Real messages are much smaller, so the connection is
/// closed if a frame is larger.
inline constexpr std::size_t MAX_FRAME_BYTES = 16 << 20;

/// readWord() reads 4 bytes as a number, and writeWord() appends a number as 4 bytes. The highest byte comes
/// first, as in the header of a frame.
std::uint32_t readWord(const std::uint8_t* bytes);
void writeWord(std::uint32_t word, engine::Bytes& out);

class FrameReader {
public:
    enum class From { Server, Client };
    enum class Result {
        /// A whole message has arrived. body() returns the message.
        Message,
        /// The next byte does not begin a frame, and was skipped. strayWord() returns that byte and the three
        /// after it.
        Stray,
        /// The next frame has not arrived completely.
        NeedsMore,
        /// The data is damaged, or a frame is too large. The connection must be closed.
        Broken
    };

    /// `from` is the sender of the frames. Frames with more than `maxBytes` bytes of content are treated as
    /// damaged.
    explicit FrameReader(From from, std::size_t maxBytes = MAX_FRAME_BYTES)
        : from(from), maxBytes(maxBytes) {}

    void append(const engine::Bytes& bytes);
    Result next();
    /// Returns how many bytes have arrived that next() has not used yet.
    std::size_t unreadBytes() const { return buffer.size() - position; }
    /// Drops all bytes. Call this before a new connection begins.
    void clear();

    /// The newest message, already decompressed.
    const engine::Bytes& body() const { return body_; }
    std::int32_t strayWord() const { return strayWord_; }
    /// After NeedsMore: returns whether the waiting bytes begin with a correct frame header. False if there
    /// are too few bytes to check.
    bool isAligned() const { return isAligned_; }

private:
    std::size_t headerSize() const { return from == From::Server ? 12 : 8; }
    Result readBody(std::size_t length, bool isCompressed);

    const From from;
    const std::size_t maxBytes;
    engine::Bytes buffer;
    std::size_t position = 0;
    engine::Bytes body_;
    std::int32_t strayWord_ = 0;
    std::size_t strayCount = 0;
    bool isAligned_ = false;
};

}  // namespace game
