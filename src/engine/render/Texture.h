// A picture on the GPU, or a part of one.
#pragma once

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

class TexturePage;

/// Counted: an atlas may be dropped by name while hidden windows still hold its pictures. Drawing those then
/// draws nothing. Atlases cut off transparent borders; a texture still is as large as it was before that.
class Texture : public Object {
public:
    /// `region` are its pixels on the page; they stand at `frame` (x, y) in the untrimmed size.
    Texture(Ref<TexturePage> page, Rect region, Rect frame);
    /// A whole page.
    explicit Texture(Ref<TexturePage> page);
    /// A picture file; null and a log line when it cannot be read.
    static Ref<Texture> fromFile(const std::string& path);

    /// The untrimmed size.
    double width() const { return frame.width; }
    double height() const { return frame.height; }

    /// A part of this one, in pixels of the untrimmed size.
    Ref<Texture> part(const Rect& pixels) const;

    TexturePage* page() const { return ownPage.get(); }
    const Rect& pageRegion() const { return region; }
    /// Where the pixels of the region stand: x, y their place, width, height the untrimmed size.
    const Rect& untrimmed() const { return frame; }

private:
    Ref<TexturePage> ownPage;
    Rect region;
    Rect frame;
};

}  // namespace engine
