/*
 * Packs and unpacks bytes entirely in memory, with zlib for single streams and libzip for
 * archives. readZip() checks the name, kind and size of an entry before it reads the content, and
 * the first problem discards what was read so far. writeZip() collects the entries, and closing
 * the archive does the real work. Both lend their input to libzip without a copy, so it must stay
 * alive and unchanged until the archive is closed.
 */
#include "engine/io/Compression.h"

#include <sys/stat.h>
#include <zip.h>
#include <zlib.h>

#include "engine/io/Files.h"

namespace engine {

namespace {

constexpr zip_int64_t MAX_ZIP_ENTRIES = 20000;

using Archive = std::unique_ptr<zip_t, void (*)(zip_t*)>;

Archive openZip(const Bytes& zipFile, std::string& error) {
    zip_error_t reason;
    zip_error_init(&reason);
    zip_source_t* source = zip_source_buffer_create(zipFile.data(), zipFile.size(), 0, &reason);
    zip_t* archive = source ? zip_open_from_source(source, ZIP_RDONLY, &reason) : nullptr;
    if (!archive) {
        error = zip_error_strerror(&reason);
        // An opened archive owns its source, so the source is freed here only after a failure.
        zip_source_free(source);
    }
    zip_error_fini(&reason);
    return Archive(archive, zip_discard);
}

bool isLink(zip_t* archive, zip_uint64_t index) {
    zip_uint8_t system = 0;
    zip_uint32_t attributes = 0;
    // For entries made on Unix, the upper 16 bits hold the file mode. If the call fails, both
    // values stay 0 and the entry counts as no link.
    zip_file_get_external_attributes(archive, index, 0, &system, &attributes);
    return system == ZIP_OPSYS_UNIX && S_ISLNK(attributes >> 16);
}

// Reads one file, and returns false if it is damaged. Also tries to read one byte beyond the end, because the
// library checks the checksum only then.
bool readEntry(zip_t* archive, zip_uint64_t index, Bytes& content) {
    zip_file_t* file = zip_fopen_index(archive, index, 0);
    if (!file)
        return false;
    const zip_int64_t length = zip_fread(file, content.data(), content.size());
    std::uint8_t beyond;
    const bool isWhole =
        length == static_cast<zip_int64_t>(content.size()) && zip_fread(file, &beyond, 1) == 0;
    return zip_fclose(file) == 0 && isWhole;
}

}  // namespace

std::optional<Bytes> inflate(const std::uint8_t* data, std::size_t size, std::size_t maxSize) {
    z_stream stream{};
    if (inflateInit(&stream) != Z_OK)
        return std::nullopt;
    stream.next_in = const_cast<std::uint8_t*>(data);
    stream.avail_in = static_cast<uInt>(size);
    Bytes inflated;
    int result = Z_OK;
    // The buffer starts at four times the input plus 64 and then doubles, but stops at `maxSize`:
    // 100 bytes with a limit of 1000 give 464, 928 and 1000. Truncated data ends the loop with an
    // error code, because zlib can make no more progress.
    while (result == Z_OK && inflated.size() < maxSize) {
        const std::size_t addedSize =
            std::min(std::max<std::size_t>(inflated.size(), 4 * size + 64), maxSize - inflated.size());
        inflated.resize(inflated.size() + addedSize);
        stream.next_out = inflated.data() + inflated.size() - addedSize;
        stream.avail_out = static_cast<uInt>(addedSize);
        result = ::inflate(&stream, Z_NO_FLUSH);
    }
    inflated.resize(stream.total_out);
    inflateEnd(&stream);
    return result == Z_STREAM_END ? std::optional(std::move(inflated)) : std::nullopt;
}

Bytes deflate(const std::uint8_t* data, std::size_t size) {
    // This is the largest size that the result can have. compress() then sets `length` to the real
    // one.
    uLongf length = compressBound(size);
    Bytes deflated(length);
    compress(deflated.data(), &length, data, size);
    deflated.resize(length);
    return deflated;
}

ZipContent readZip(const Bytes& zipFile, std::size_t maxSize) {
    ZipContent result;
    if (zipFile.empty())
        return {{}, "empty"};
    // If this fails, the count below is 0, so the loop is skipped and the result carries only the
    // error.
    const Archive archive = openZip(zipFile, result.error);
    const zip_int64_t count = archive ? zip_get_num_entries(archive.get(), 0) : 0;
    const auto refuse = [](std::string reason) { return ZipContent{{}, std::move(reason)}; };
    if (count > MAX_ZIP_ENTRIES)
        return refuse("too many files");
    for (zip_int64_t index = 0; index < count; ++index) {
        zip_stat_t info;
        if (zip_stat_index(archive.get(), index, 0, &info) != 0 || !(info.valid & ZIP_STAT_SIZE))
            return refuse("damaged list of files");
        const std::string name = info.name;
        if (!isSafeName(name) || name.empty() || isLink(archive.get(), index))
            return refuse("unsafe name " + name);
        if (name.back() == '/')
            continue;
        // `maxSize` shrinks to what is left for the remaining files. With a limit of 100, a file
        // of 60 leaves 40, so a following file of 50 is refused. Comparing first keeps the
        // subtraction from wrapping around, and no memory is reserved for a refused file.
        if (info.size > maxSize)
            return refuse(name + " is too large");
        maxSize -= info.size;
        ZipEntry entry{name, Bytes(info.size)};
        if (!readEntry(archive.get(), index, entry.content))
            return refuse(name + " is damaged");
        result.entries.push_back(std::move(entry));
    }
    return result;
}

Bytes writeZip(const std::vector<ZipEntry>& entries, bool isCompressed) {
    zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
    // Closing the archive gives up one reference to the target. This second one keeps the finished
    // bytes readable afterwards.
    zip_source_keep(target);
    for (const ZipEntry& entry : entries) {
        zip_source_t* content = zip_source_buffer(archive, entry.content.data(), entry.content.size(), 0);
        const zip_int64_t index = zip_file_add(archive, entry.name.c_str(), content, ZIP_FL_ENC_UTF_8);
        if (!isCompressed && index >= 0)
            zip_set_file_compression(archive, static_cast<zip_uint64_t>(index), ZIP_CM_STORE, 0);
    }
    zip_close(archive);

    zip_stat_t info;
    zip_source_stat(target, &info);
    Bytes zipFile(info.size);
    zip_source_open(target);
    zip_source_read(target, zipFile.data(), zipFile.size());
    zip_source_close(target);
    zip_source_free(target);
    return zipFile;
}

}  // namespace engine
