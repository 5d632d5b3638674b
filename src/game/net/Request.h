// One message to the server.
#pragma once

#include <optional>

#include "engine/core/Value.h"

namespace game {

struct Request {
    int dest = 0;
    int cmd = 0;
    int sn = 0;
    /// Unix time of sending.
    std::uint32_t time = 0;
    engine::Value value;

    /// The body as it goes over the wire; sets the time.
    engine::Bytes toByteArray();
    /// The whole frame.
    engine::Bytes toFrame();
    /// Reads a body of at least 20 bytes. Nothing when it is damaged, or holds more than players ever send.
    static std::optional<Request> fromByteArray(const engine::Bytes& body);
    /// For the log.
    std::string toString() const;
};

}  // namespace game
