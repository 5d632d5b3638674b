/*
 * Converts requests to bytes and back. The content is five words of 4 bytes (sn, dest, cmd, 0 and
 * the time), then an optional AMF3 value from byte 20 on. toFrame() puts 8 bytes in front, the
 * magic number and the length of the content, which fromByteArray() must not receive.
 */
#include "game/net/Request.h"

#include "engine/io/Amf3.h"
#include "engine/time/Timer.h"
#include "game/net/FrameReader.h"
#include "game/utils/ObjectTranslator.h"

namespace game {

namespace {

// Real requests are much smaller, even those with a deck or a letter.
constexpr engine::Amf3Limits MAX_REQUEST_CONTENT{.maxValues = 5000, .maxTextBytes = 64 << 10};

}  // namespace

engine::Bytes Request::toByteArray() {
    time = static_cast<std::uint32_t>(engine::RealTime::unixSeconds());
    engine::Bytes body;
    for (const int word : {sn, command.dest, command.cmd, 0})
        writeWord(static_cast<std::uint32_t>(word), body);
    writeWord(time, body);
    // A value that is left out makes the content exactly 20 bytes long, and fromByteArray() then
    // reads it as none.
    if (value.toBool())
        engine::writeAmf3(value, body);
    return body;
}

engine::Bytes Request::toFrame() {
    const engine::Bytes body = toByteArray();
    engine::Bytes frame;
    writeWord(FRAME_MAGIC, frame);
    writeWord(static_cast<std::uint32_t>(body.size()), frame);
    frame.insert(frame.end(), body.begin(), body.end());
    return frame;
}

std::optional<Request> Request::fromByteArray(const engine::Bytes& body) {
    const auto number = [&](int index) { return static_cast<int>(readWord(&body[index * 4])); };
    // Word 3 is skipped, because toByteArray() puts a plain 0 there.
    Request request{
        .command = {number(1), number(2)}, .sn = number(0), .time = readWord(&body[16]), .value = {}};
    // Without this return, the index 20 below would lie past the end of the content.
    if (body.size() == 20)
        return request;
    auto value = engine::parseAmf3(&body[20], body.size() - 20, nullptr, MAX_REQUEST_CONTENT);
    if (!value)
        return {};
    request.value = std::move(*value);
    return request;
}

std::string Request::toString() const {
    return command.toString() + "  sn:" + std::to_string(sn) + "  value:" + ObjectTranslator::toString(value);
}

}  // namespace game
