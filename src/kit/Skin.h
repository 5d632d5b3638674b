// What a control is dressed in: a texture, how it stretches, and how large it likes to be.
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
    /// The part that stretches, in pixels of the texture; without one the whole picture does.
    engine::Rect grid = {};
    /// The size a control takes from it; 0 is the texture's own.
    double naturalWidth = 0;
    double naturalHeight = 0;

    Skin() = default;
    Skin(Ref<Texture> texture, engine::Rect grid = {}, double naturalWidth = 0, double naturalHeight = 0);

    double width() const;
    double height() const;
    /// A new picture of it.
    Ref<engine::NineSlice> picture() const;
    /// Lets an existing picture show it.
    void dress(engine::NineSlice& picture) const;

    explicit operator bool() const { return texture != nullptr; }
    bool operator==(const Skin&) const = default;
};

}  // namespace kit
