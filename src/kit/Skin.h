// The background of a control: a texture, how it is stretched, and the size that the control gets from it.
#pragma once

#include "engine/display/Geometry.h"
#include "engine/render/Texture.h"

namespace engine {
class NineSlice;
}

namespace kit {

using engine::Ref;
using engine::Texture;

struct Skin {
    Ref<Texture> texture;
    /// The part of the texture that is stretched, in its pixels. If empty, the whole texture is stretched.
    engine::Rect grid = {};
    /// The natural size of the control. 0 means the size of the texture.
    double naturalWidth = 0;
    double naturalHeight = 0;

    Skin() = default;
    Skin(Ref<Texture> texture, engine::Rect grid = {}, double naturalWidth = 0, double naturalHeight = 0);

    double width() const;
    double height() const;
    /// Creates a picture with this skin.
    Ref<engine::NineSlice> makePicture() const;
    /// Makes an existing picture show this skin.
    void applyTo(engine::NineSlice& picture) const;

    explicit operator bool() const { return texture != nullptr; }
    bool operator==(const Skin&) const = default;
};

}  // namespace kit
