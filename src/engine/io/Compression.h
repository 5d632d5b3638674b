// Zip packs and compressed bytes. They come from the network: nothing in them is trusted.
#pragma once

#include <optional>

#include "engine/core/Value.h"

namespace engine {

/// Nothing when the bytes are damaged or would grow beyond the limit.
std::optional<Bytes> inflate(const std::uint8_t* data, std::size_t size, std::size_t limit);
Bytes deflate(const std::uint8_t* data, std::size_t size);

struct ZipEntry {
    std::string name;
    Bytes content;
};

/// The files of a pack in their order, or the reason why the whole pack is refused.
struct ZipPack {
    std::vector<ZipEntry> entries;
    std::string error;
};

/// Every file is checked before the first is handed out, its name too: each fits below a folder.
ZipPack readZip(const Bytes& pack, std::size_t limit = 256 << 20);
/// Uncompressed, a pack is larger and written at once.
Bytes writeZip(const std::vector<ZipEntry>& entries, bool isCompressed = true);

}  // namespace engine
