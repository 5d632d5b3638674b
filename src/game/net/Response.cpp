/*
 * Converts server messages to bytes and back. The content is six words of 4 bytes (sn, dest, cmd,
 * timeA, timeB and status), then an optional AMF3 value from byte 24 on. FrameReader removes the
 * header and decompresses the content before fromByteArray() reads it.
 */
#include "game/net/Response.h"

#include "engine/io/Amf3.h"
#include "engine/io/Compression.h"
#include "game/net/FrameReader.h"
#include "game/utils/ObjectTranslator.h"

namespace game {

Response Response::fromByteArray(const engine::Bytes& body, std::string& fault) {
    const auto number = [&](int index) { return static_cast<int>(readWord(&body[index * 4])); };
    Response response;
    response.sn = number(0);
    response.command = {number(1), number(2)};
    response.timeA = number(3);
    response.timeB = readWord(&body[16]);
    response.status = number(5);
    // At exactly 24 bytes there is no value to parse. If parsing fails, the numbers read above are
    // still returned, so the caller knows which message was damaged.
    if (response.status == SUCCEED && body.size() > 24)
        if (auto value = engine::parseAmf3(&body[24], body.size() - 24, &fault))
            response.value = std::move(*value);
    return response;
}

engine::Bytes Response::toFrame(bool isCompressed) const {
    engine::Bytes body;
    for (const int word : {sn, command.dest, command.cmd, timeA, static_cast<int>(timeB), status})
        writeWord(static_cast<std::uint32_t>(word), body);
    if (status == SUCCEED && !value.isNone())
        engine::writeAmf3(value, body);
    // Compress before the header is written, because its length counts the compressed bytes. The
    // six words are compressed along with the value.
    if (isCompressed)
        body = engine::deflate(body.data(), body.size());
    engine::Bytes frame;
    writeWord(FRAME_MAGIC, frame);
    writeWord(isCompressed, frame);
    writeWord(static_cast<std::uint32_t>(body.size()), frame);
    frame.insert(frame.end(), body.begin(), body.end());
    return frame;
}

std::string Response::toString() const {
    return command.toString() + "  sn:" + std::to_string(sn) + "  value:" + ObjectTranslator::toString(value);
}

}  // namespace game
