// A picture in memory. Pictures are decoded from files and sent to the GPU, or read from the GPU and saved.
#pragma once

#include <string>

#include "engine/core/Value.h"

namespace engine {

/// An allocator that does not fill new memory with zeros. This saves time, because a decoder writes every
/// byte anyway.
template <class T>
struct UnclearedAllocator : std::allocator<T> {
    template <class Other>
    struct rebind {
        using other = UnclearedAllocator<Other>;
    };
    template <class Other, class... Args>
    void construct(Other* address, Args&&... args) {
        if constexpr (sizeof...(Args) == 0)
            ::new (static_cast<void*>(address)) Other;
        else
            ::new (static_cast<void*>(address)) Other(std::forward<Args>(args)...);
    }
};

struct Picture {
    using Pixels = std::vector<std::uint8_t, UnclearedAllocator<std::uint8_t>>;

    int width = 0;
    int height = 0;
    /// Four bytes for each pixel, RGBA with premultiplied alpha, beginning with the top row. For a compressed
    /// picture: the compressed data, as the GPU reads it. Empty if only the size was loaded.
    Pixels pixels;
    /// OpenGL's number for the compressed format, or 0 for plain pixels.
    unsigned compression = 0;

    Picture() = default;
    /// Makes a transparent picture.
    Picture(int width, int height);

    bool isEmpty() const { return width <= 0 || height <= 0; }
    /// Returns the colour as 0xRRGGBBAA with premultiplied alpha. Returns 0 outside the picture, and for
    /// compressed pictures.
    std::uint32_t pixel(int x, int y) const;

    /// Decodes a KTX, PNG, JPEG or WebP file. If the data is damaged or the picture is too large, returns an
    /// empty picture, and logs the reason with `name`. This function can be called on any thread.
    static Picture decode(Bytes file, std::string_view name);
    static Picture load(const std::string& path);
    /// Reads only the size of a PNG file, to save time while nothing must be drawn (see
    /// gpu::startWhenNeeded()). Returns an empty picture if the whole file must be read instead. Use this
    /// only for a TexturePage that can load its pixels later.
    static Picture loadSizeOnly(const std::string& path);
    /// Writes a PNG file, and creates missing folders. Returns false if this fails.
    bool save(const std::string& path) const;
};

}  // namespace engine
