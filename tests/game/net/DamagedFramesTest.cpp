/*
 * Cuts damaged variants of a two-frame stream into small pieces, feeds them to a FrameReader and
 * checks the body size of each message it reports. Each input gets a new reader, and only the
 * message counter is shared.
 */
#include <gtest/gtest.h>

#include "engine/io/Compression.h"
#include "game/net/FrameReader.h"
#include "support/Damaged.h"

using namespace game;
using engine::Bytes;

namespace {

// Returns two frames as a server sends them: one as it is, and one with compressed content.
Bytes sampleFrames() {
    Bytes stream;
    const Bytes body(40, 7), compressedBody = engine::deflate(body.data(), body.size());
    for (const Bytes& content : {body, compressedBody}) {
        writeWord(FRAME_MAGIC, stream);
        writeWord(content == compressedBody, stream);
        writeWord(std::uint32_t(content.size()), stream);
        stream.insert(stream.end(), content.begin(), content.end());
    }
    return stream;
}

}  // namespace

TEST(DamagedFrames, GiveCompleteMessagesOrNone) {
    const Bytes stream = sampleFrames();
    int messages = 0;
    testWithDamagedInput({stream}, [&](const Bytes& input) {
        FrameReader reader(FrameReader::From::Server);
        auto result = FrameReader::Result::NeedsMore;
        // The bytes arrive in pieces of any size, as from a network.
        const std::size_t pieceSize = 1 + input.size() % 50;
        for (std::size_t start = 0; start < input.size() && result != FrameReader::Result::Broken;
             start += pieceSize) {
            const auto first = input.begin() + std::ptrdiff_t(start);
            reader.append({first, first + std::ptrdiff_t(std::min(pieceSize, input.size() - start))});
            // One piece can complete several frames, so reading goes on after a message or a stray
            // frame. The continue jumps to the loop condition, not to the top of the body.
            do {
                result = reader.next();
                if (result != FrameReader::Result::Message)
                    continue;
                EXPECT_GE(reader.body().size(), 24u);
                ++messages;
            } while (result == FrameReader::Result::Message || result == FrameReader::Result::Stray);
        }
    });
    // Without this count, the test would also pass if the reader never gave a message.
    EXPECT_GT(messages, 500);
}
