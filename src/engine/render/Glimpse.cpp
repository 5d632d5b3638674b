/*
 * Takes a picture's size from the first 24 bytes of its file and leaves the decoding to lookAt(),
 * which recognises a stored path by its leading '/'.
 */
#include "engine/render/Glimpse.h"

#include <array>
#include <fstream>

namespace engine {

namespace {

constexpr std::string_view PNG_START = "\x89PNG";
constexpr std::size_t WIDTH_AT = 16, HEIGHT_AT = 20, HEAD = 24;

// The highest byte comes first: 0, 0, 1, 44 give 1 * 256 + 44 = 300. Without the cast, a byte
// above 127 could become negative and set all higher bits.
int numberAt(const std::array<char, HEAD>& head, std::size_t at) {
    int number = 0;
    for (const std::size_t end = at + 4; at < end; ++at)
        number = number << 8 | static_cast<std::uint8_t>(head[at]);
    return number;
}

}  // namespace

Picture glimpse(const std::string& path) {
    std::array<char, HEAD> head;
    std::ifstream file;
    // Without a buffer, no more than the head is requested. Some standard libraries ignore this
    // call after open().
    file.rdbuf()->pubsetbuf(nullptr, 0);
    file.open(path, std::ios::binary);
    Picture picture;
    if (!file.read(head.data(), head.size()) || !std::string_view(head.data(), HEAD).starts_with(PNG_START))
        return picture;
    picture.width = numberAt(head, WIDTH_AT);
    picture.height = numberAt(head, HEIGHT_AT);
    picture.undecoded.assign(path.begin(), path.end());
    return picture;
}

Picture lookAt(Picture unseen) {
    Bytes& waiting = unseen.undecoded;
    // No picture file begins like a path.
    if (!waiting.empty() && waiting.front() == '/')
        return Picture::load({waiting.begin(), waiting.end()});
    return Picture::decode(std::move(waiting), "seen late");
}

}  // namespace engine
