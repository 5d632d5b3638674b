// What display objects draw with. Batches and the GPU lie behind it.
#pragma once

#include "engine/display/Geometry.h"

namespace engine {

class DisplayObject;
class Filter;
class Texture;

class Painter {
public:
    virtual ~Painter() = default;

    /// Draws an object and all below it, as far as it can be seen.
    void draw(const DisplayObject& object);

    /// Stretches a part of a texture (in pixels of its untrimmed size) over a rectangle.
    virtual void image(const Texture& texture, const Rect& part, const Rect& target,
                       Colour tint = 0xFFFFFF) = 0;
    virtual void fill(const Rect& target, Colour colour) = 0;

protected:
    /// Upright on the stage; each lies inside the one before.
    virtual void pushClip(const Rect& onStage) = 0;
    virtual void popClip() = 0;
    /// What is drawn between the two goes through the filter.
    virtual void beginFilter(const Filter& filter, const Rect& onStage) = 0;
    virtual void endFilter(const Filter& filter) = 0;

    // Where own coordinates lie on the stage, and how opaque they are there.
    Matrix matrix;
    double alpha = 1;
    Rect clip{-1e9, -1e9, 2e9, 2e9};
};

}  // namespace engine
