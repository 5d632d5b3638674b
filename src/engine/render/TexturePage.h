// A picture in the memory of the GPU. Usually it contains many small pictures, and each Texture shows one of
// them.
#pragma once

#include <array>
#include <functional>
#include <vector>

#include "engine/core/Object.h"
#include "engine/render/OpaquePixels.h"

namespace engine {

/// A page can be created before there is a window: its pixels are sent to the GPU when they are first needed.
/// After dispose() the memory is freed with the next frame, even if textures still use the page. They draw
/// nothing then.
class TexturePage : public Object {
public:
    explicit TexturePage(Picture picture);
    /// `loadPixels` is called when the page must be drawn but has no pixels: if `picture` is only a size,
    /// after unload(), and when the OpenGL context was lost. A page without this function keeps a copy of the
    /// pixels in memory.
    TexturePage(Picture picture, std::function<Picture()> loadPixels);
    ~TexturePage() override;

    int width() const { return size[0]; }
    int height() const { return size[1]; }
    /// The size of the texture on the GPU, after prepare(). It can be one pixel larger than the page: see
    /// textureSideFor().
    int textureWidth() const { return textureSize[0]; }
    int textureHeight() const { return textureSize[1]; }

    /// The copy of the pixels in memory. Empty if the page keeps none.
    const Picture& pixels() const { return pixels_; }
    /// Writes pixels into a part of the page that no texture shows yet, for example for a new glyph. Works
    /// only for a page without the function `loadPixels`.
    void writePart(int x, int y, const Picture& part);

    /// The pixels that are known to be opaque. Always empty if the computer has a fast GPU.
    const OpaquePixels& opaquePixels() const { return opaquePixels_; }

    /// Sends new pixels to the GPU, and first loads them if they are missing. Returns the GPU's number for
    /// the page, or 0 if the page can't be drawn now.
    unsigned prepare() const;
    /// Frees the pixels until the page is drawn again. Does nothing if the page has no function `loadPixels`.
    void unload();
    /// Makes the page draw nothing until fillPage() brings new pixels. Without this call, the next frame
    /// would load the pixels itself and have to wait for them.
    void awaitPixels();
    void fillPage(Picture pixels);

protected:
    void onDispose() override;

private:
    struct Part {
        int x, y, width, height;
    };

    void upload() const;
    void uploadChanges() const;
    void freePixels();

    int size[2];
    mutable std::array<int, 2> textureSize{1, 1};
    mutable Picture pixels_;
    mutable OpaquePixels opaquePixels_;
    std::function<Picture()> loadPixels;
    bool isAwaitingPixels = false;
    mutable unsigned handle = 0;
    // The value of gpu::contextNumber() when `handle` was created.
    mutable unsigned contextNumber = 0;
    // The parts that must still be sent to the GPU. Changes with the same `y` are joined into one part.
    mutable std::vector<Part> changes;
};

}  // namespace engine
