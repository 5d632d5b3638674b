// Pixels in memory, on their way from a file to the GPU or back.
#pragma once

#include <string>

#include "engine/core/Value.h"

namespace engine {

/// Memory that is not cleared first, since a decoder writes all of it.
template <class T>
struct Uncleared : std::allocator<T> {
    template <class Other>
    struct rebind {
        using other = Uncleared<Other>;
    };
    template <class Other, class... Args>
    void construct(Other* place, Args&&... args) {
        if constexpr (sizeof...(Args) == 0)
            ::new (static_cast<void*>(place)) Other;
        else
            ::new (static_cast<void*>(place)) Other(std::forward<Args>(args)...);
    }
};

struct Picture {
    using Pixels = std::vector<std::uint8_t, Uncleared<std::uint8_t>>;

    int width = 0;
    int height = 0;
    /// RGBA8 with premultiplied alpha, top row first.
    /// Of a compressed picture, the blocks as the GPU reads them.
    Pixels pixels;
    /// The GPU's number of the compressed format; 0 for plain pixels.
    unsigned compression = 0;

    Picture() = default;
    /// Transparent.
    Picture(int width, int height);

    bool isEmpty() const { return width <= 0 || height <= 0; }
    /// 0xRRGGBBAA, premultiplied; 0 beyond the edge.
    std::uint32_t pixel(int x, int y) const;

    /// KTX, PNG, JPEG or WebP, told by the first bytes. What is broken or absurd gives an empty picture and a
    /// log line with the name. Any thread may call it.
    static Picture decode(Bytes file, std::string_view name);
    static Picture load(const std::string& path);
    /// For a page that can read its source again: the size of a PNG without its pixels, as long as nobody looks at
    /// what is drawn. Empty when the file has to be decoded now.
    static Picture unseen(const std::string& path);
    /// As PNG, folders included.
    bool save(const std::string& path) const;
};

}  // namespace engine
