// A picture on the GPU, or a part of one.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

class TexturePage;

/// If the atlas of a texture is disposed, the texture draws nothing. An atlas stores its pictures without
/// transparent borders, but the size of a texture includes these borders.
class Texture : public Object {
public:
    /// `region` is the part of the page that contains the pixels. `frame` describes the untrimmed picture,
    /// which includes the transparent borders: its x and y are the position of the pixels in this picture,
    /// and its width and height are the size of this picture.
    Texture(Ref<TexturePage> page, Rect region, Rect frame);
    /// A texture that shows a whole page.
    explicit Texture(Ref<TexturePage> page);
    /// Loads a picture file. Returns null and writes a log line if the file can't be read.
    static Ref<Texture> fromFile(const std::string& path);

    /// The untrimmed size.
    double width() const { return untrimmedFrame_.width; }
    double height() const { return untrimmedFrame_.height; }

    /// Returns a texture that shows a part of this one. `area` is in pixels of the untrimmed picture.
    Ref<Texture> part(const Rect& area) const;

    TexturePage* page() const { return page_.get(); }
    /// The part of the page that contains the pixels.
    const Rect& pageRegion() const { return pageRegion_; }
    /// The constructor's `frame`: the position of the pixels in the untrimmed picture, and the untrimmed
    /// size.
    const Rect& untrimmedFrame() const { return untrimmedFrame_; }

private:
    Ref<TexturePage> page_;
    Rect pageRegion_;
    Rect untrimmedFrame_;
};

}  // namespace engine
