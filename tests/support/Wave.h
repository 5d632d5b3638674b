// Sounds without any tone, for tests.
#pragma once

#include <cstring>

#include "engine/core/Value.h"

// Returns a silent WAV file with this length.
inline engine::Bytes makeSilentWave(int milliseconds) {
    // Two bytes per sample: 100 milliseconds give 2205 samples and 4410 bytes. The product with
    // the rate must fit in 32 bits, which limits the length to about 194 seconds.
    const std::uint32_t rate = 22050, data = rate * milliseconds / 1000 * 2;
    engine::Bytes file(44 + data);
    const auto put = [&](std::size_t at, const auto& value) { std::memcpy(&file[at], &value, sizeof value); };
    std::memcpy(&file[0], "RIFF", 4);
    // This size leaves out the first 8 of the 44 header bytes.
    put(4, data + 36);
    std::memcpy(&file[8], "WAVEfmt ", 8);
    put(16, std::uint32_t(16));
    put(20, std::uint16_t(1));
    put(22, std::uint16_t(1));
    put(24, rate);
    put(28, rate * 2);
    put(32, std::uint16_t(2));
    put(34, std::uint16_t(16));
    std::memcpy(&file[36], "data", 4);
    put(40, data);
    return file;
}
