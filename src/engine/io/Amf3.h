// Reads and writes values in AMF3, the binary format of the game server.
#pragma once

#include <optional>

#include "engine/core/Value.h"

namespace engine {

/// Limits for a value that is read. A part that is sent once, but used in several places, counts each time.
struct Amf3Limits {
    std::size_t maxValues = 2'000'000;
    std::size_t maxTextBytes = 64 << 20;
};

/// Reads one value. Returns nothing if the bytes are damaged, if a value contains itself, or if a limit is
/// exceeded. `fault` then receives the reason.
std::optional<Value> parseAmf3(const std::uint8_t* data, std::size_t size, std::string* fault = nullptr,
                               const Amf3Limits& limits = {});

/// Appends a value to `out`. Records are written as plain objects.
void writeAmf3(const Value& value, Bytes& out);

}  // namespace engine
