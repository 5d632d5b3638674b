// One message from the server: the reply to a request, or a push. A reply repeats `command` and `sn` of its
// request. A push has a command of its own, and `sn` is 0.
#pragma once

#include "engine/core/Value.h"
#include "game/net/Command.h"

namespace game {

class Response {
public:
    enum Status { ERROR = -1, SUCCEED = 0, NO_RESULTED = 1, RESOLVE_ERROR = 2, NO_RIGHT = 3 };

    Command command;
    int sn = 0;
    /// The server's clock, as the upper and the lower half of one number; see time(). The local server sends
    /// 0.
    int timeA = 0;
    std::uint32_t timeB = 0;
    int status = -2;
    /// None unless `status` is SUCCEED.
    engine::Value value;

    /// Reads the content of a frame, which must have at least 24 bytes. If the value is damaged, `value`
    /// stays none and `fault` receives the reason.
    static Response fromByteArray(const engine::Bytes& body, std::string& fault);
    /// Returns the whole frame, as the server sends it.
    engine::Bytes toFrame(bool isCompressed = false) const;

    std::int64_t time() const { return std::int64_t(timeA) * (std::int64_t(1) << 32) + timeB; }
    /// Returns a text for the log.
    std::string toString() const;
};

}  // namespace game
