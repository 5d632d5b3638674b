// What display objects draw with. Batches and the GPU lie behind it.
#pragma once

#include <vector>

#include "engine/display/Geometry.h"

namespace engine {

class Container;
class DisplayObject;
class Filter;
class Texture;

class Painter {
public:
    virtual ~Painter() = default;

    /// Draws an object and all below it, as far as it can be seen.
    void draw(const DisplayObject& object);
    /// Draws what a container holds, and after all of it what has been postponed meanwhile.
    void drawInDepth(const Container& scene);
    /// False where nobody would draw it later.
    bool postpone(const DisplayObject& object);

    /// Stretches a part of a texture (in pixels of its untrimmed size) over a rectangle.
    virtual void image(const Texture& texture, const Rect& part, const Rect& target,
                       Colour tint = 0xFFFFFF) = 0;
    virtual void fill(const Rect& target, Colour colour) = 0;

    /// From own coordinates to the stage.
    const Matrix& toStage() const { return matrix; }
    /// Screen pixels per stage unit: the resolution at which glyphs are rasterised.
    virtual double resolution() const { return 1; }
    /// While set, what is drawn adds its light to what lies below: see Additive.
    bool isAdditive() const { return additive; }
    void setAdditive(bool isAdditive) { additive = isAdditive; }

protected:
    /// Renders the object, everything being set for it, and changes its look on the way.
    virtual void renderFiltered(const DisplayObject& object, const Filter& filter) = 0;

    // Where own coordinates lie on the stage, how opaque they are there, and what of the stage can be seen.
    Matrix matrix;
    double alpha = 1;
    Rect clip{-1e9, -1e9, 2e9, 2e9};
    bool additive = false;

    struct Postponed {
        const DisplayObject* object;
        Matrix matrix;
        double alpha;
        Rect clip;
    };
    /// Of the innermost scene; null outside.
    std::vector<Postponed>* postponed = nullptr;
};

}  // namespace engine
