// One message from the client to the server. `sn` is the number of this request, which the reply repeats.
#pragma once

#include <optional>

#include "engine/core/Value.h"
#include "game/net/Command.h"

namespace game {

struct Request {
    Command command;
    int sn = 0;
    /// The time of sending, in seconds since 1970.
    std::uint32_t time = 0;
    engine::Value value;

    /// Returns the content of the frame: the numbers, and then the value. Leaves the value out if it is none,
    /// false, 0 or "". Sets `time` to the current time.
    engine::Bytes toByteArray();
    /// Returns the whole frame that is sent: a header, and then the content. Sets `time`, too.
    engine::Bytes toFrame();
    /// Reads the content of a frame, which must have at least 20 bytes. Returns nothing if the value is
    /// damaged, or larger than players ever send.
    static std::optional<Request> fromByteArray(const engine::Bytes& body);
    /// Returns a text for the log.
    std::string toString() const;
};

}  // namespace game
