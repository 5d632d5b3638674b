#include <gtest/gtest.h>

#include "engine/io/Compression.h"
#include "game/net/FrameReader.h"
#include "support/Damaged.h"

using namespace game;
using engine::Bytes;

namespace {

// Returns two frames as a server sends them: one as it is, and one with compressed content.
Bytes frames() {
    Bytes stream;
    const Bytes body(40, 7), small = engine::deflate(body.data(), body.size());
    for (const Bytes& sent : {body, small}) {
        writeWord(FRAME_MAGIC, stream);
        writeWord(sent == small, stream);
        writeWord(std::uint32_t(sent.size()), stream);
        stream.insert(stream.end(), sent.begin(), sent.end());
    }
    return stream;
}

}  // namespace

TEST(DamagedFrames, GiveWholeMessagesOrNone) {
    const Bytes sent = frames();
    int messages = 0;
    feedDamaged({sent}, [&](const Bytes& input) {
        FrameReader reader(FrameReader::From::Server);
        auto found = FrameReader::Found::NeedsMore;
        // The bytes arrive in pieces of any size, as from a network.
        const std::size_t piece = 1 + input.size() % 50;
        for (std::size_t at = 0; at < input.size() && found != FrameReader::Found::Broken; at += piece) {
            const auto first = input.begin() + std::ptrdiff_t(at);
            reader.append({first, first + std::ptrdiff_t(std::min(piece, input.size() - at))});
            do {
                found = reader.next();
                if (found != FrameReader::Found::Message)
                    continue;
                EXPECT_GE(reader.body().size(), 24u);
                ++messages;
            } while (found == FrameReader::Found::Message || found == FrameReader::Found::Stray);
        }
    });
    EXPECT_GT(messages, 500);
}
