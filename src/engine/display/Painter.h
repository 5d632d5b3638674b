// The functions with which display objects draw themselves. GlPainter sends the result to the GPU.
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

    /// Draws an object and everything inside it, unless nothing of it would be visible.
    void draw(const DisplayObject& object);
    /// Draws the children of a scene, and then all objects that were postponed meanwhile.
    void drawScene(const Container& scene);
    /// Postpones an object until the rest of its scene is drawn. Returns false if this is not possible, for
    /// instance outside of a scene or inside a filter: then the caller must draw the object itself.
    bool postponeDrawing(const DisplayObject& object);

    /// Draws a part of a texture, stretched to the rectangle `target`. `part` is in pixels of the untrimmed
    /// texture.
    virtual void drawImage(const Texture& texture, const Rect& part, const Rect& target,
                           Colour tint = 0xFFFFFF) = 0;
    virtual void fillRect(const Rect& target, Colour colour) = 0;

    /// Converts local coordinates of the current object to stage coordinates.
    const Matrix& matrixToStage() const { return matrixToStage_; }
    /// The number of screen pixels per stage unit. Text is drawn at this resolution.
    virtual double resolution() const { return 1; }
    /// While this is true, everything is drawn with additive blending: see Additive.
    bool isAdditive() const { return isAdditive_; }
    void setAdditive(bool isAdditive) { isAdditive_ = isAdditive; }

protected:
    /// Draws an object through its filter. The matrix, alpha and clip of the object are already set.
    virtual void renderFiltered(const DisplayObject& object, const Filter& filter) = 0;

    Matrix matrixToStage_;
    /// The alpha of the current object, multiplied by the alpha of all its parents.
    double alpha = 1;
    /// The part of the stage in which the current object is visible.
    Rect clip{-1e9, -1e9, 2e9, 2e9};
    bool isAdditive_ = false;

    struct PostponedObject {
        const DisplayObject* object;
        Matrix matrix;
        double alpha;
        Rect clip;
    };
    /// The postponed objects of the innermost scene. Null outside of a scene, inside a filter, and while the
    /// postponed objects are being drawn.
    std::vector<PostponedObject>* postponedObjects = nullptr;
};

}  // namespace engine
