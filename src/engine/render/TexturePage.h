// One block of pixels on the GPU, of which textures show parts.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Object.h"
#include "engine/render/OpaquePixels.h"

namespace engine {

/// May be made before there is a window: the pixels wait until they are needed. Disposing it frees the memory
/// with the next frame, though textures still hold it; those draw nothing from then on.
class TexturePage : public Object {
public:
    explicit TexturePage(Picture picture);
    /// Reads the pixels when they are first drawn, if the picture came without, and again after a context loss.
    /// Without a source the page keeps its own copy.
    TexturePage(Picture picture, std::function<Picture()> source);
    ~TexturePage() override;

    int width() const { return size[0]; }
    int height() const { return size[1]; }

    /// Its own copy; empty when it keeps none.
    const Picture& pixels() const { return picture; }
    /// Fills pixels that nothing shows yet, such as with a new glyph. Only for pages that keep their copy.
    void update(int x, int y, const Picture& part);

    /// Known once the page is prepared, and only where the GPU is slow.
    const OpaquePixels& opaquePixels() const { return opaque; }

    /// Sends waiting pixels to the GPU, if there is one, and gives the page's number there; 0 for none.
    unsigned prepare() const;
    /// Frees the pixels until the page is drawn again. Only a page with a source can.
    void unload();
    /// From now on it draws nothing, rather than have a frame wait for its source, until it is filled.
    void awaitPixels();
    void fill(Picture pixels);

protected:
    void onDispose() override;

private:
    struct Part {
        int x, y, width, height;
    };

    void upload() const;
    void uploadChanges() const;
    void release();

    int size[2];
    mutable Picture picture;
    mutable OpaquePixels opaque;
    std::function<Picture()> source;
    bool isAwaiting = false;
    mutable unsigned handle = 0;
    // The generation of the GL context that the handle belongs to.
    mutable unsigned generation = 0;
    // What still has to be sent, one part for all that was changed side by side.
    mutable std::vector<Part> changes;
};

}  // namespace engine
