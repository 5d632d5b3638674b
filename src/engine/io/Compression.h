// Compresses bytes, and reads and writes zip files. Zip files come from the network, so everything in them is
// checked.
#pragma once

#include <optional>

#include "engine/core/Value.h"

namespace engine {

/// Returns the uncompressed bytes. Returns nothing if `data` is damaged, or if the result would be larger
/// than `maxSize`.
std::optional<Bytes> inflate(const std::uint8_t* data, std::size_t size, std::size_t maxSize);
Bytes deflate(const std::uint8_t* data, std::size_t size);

struct ZipEntry {
    std::string name;
    Bytes content;
};

/// The files in a zip file, in their original order. If the zip file is refused, `error` holds the reason and
/// there are no entries.
struct ZipContent {
    std::vector<ZipEntry> entries;
    std::string error;
};

/// Reads a zip file. If one file in it is damaged or has an unsafe name (see isSafeName()), the whole zip
/// file is refused. `maxSize` is the limit for all files together, in uncompressed bytes.
ZipContent readZip(const Bytes& zipFile, std::size_t maxSize = 256 << 20);
/// Returns a zip file with these entries. Without compression the file is larger, but it is written much
/// faster.
Bytes writeZip(const std::vector<ZipEntry>& entries, bool isCompressed = true);

}  // namespace engine
