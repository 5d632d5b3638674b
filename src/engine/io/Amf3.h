// Values as the game server writes them: AMF3.
#pragma once

#include <optional>

#include "engine/core/Value.h"

namespace engine {

/// What a value may grow to when everything that is sent once and then pointed at is counted each time.
struct Amf3Limits {
    std::size_t values = 2'000'000;
    std::size_t text = 64 << 20;
};

/// Reads one value. Nothing when the bytes are damaged, hold a cycle or want more than they bring; `fault`
/// then says why.
std::optional<Value> parseAmf3(const std::uint8_t* data, std::size_t size, std::string* fault = nullptr,
                               const Amf3Limits& limits = {});

/// Appends a value. Records go out as plain objects.
void writeAmf3(const Value& value, Bytes& out);

}  // namespace engine
