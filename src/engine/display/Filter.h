// Filters change the colours of an object and everything inside it, or add a glow.
//
//     picture->setFilter(ColourFilter::saturation(-0.8));
//     button->setFilter(glow);
//     tween(glow.get(), 0.5)->animate(&GlowFilter::blur, &GlowFilter::setBlur, 8);
#pragma once

#include <array>

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

/// An object can have only one filter, but many objects can share the same filter.
class Filter : public Object {
protected:
    /// Makes the program draw the next frame, if this filter has been drawn since its last change.
    void requestDrawing();

private:
    friend class Painter;

    bool wasDrawn = false;
};

/// A matrix that calculates new colours from old ones. It has one row each for the new red, green, blue and
/// alpha. A row contains the factors for the old red, green, blue and alpha, and then a number to add, where
/// 1 is full brightness. The colours are not multiplied by alpha.
using ColourMatrix = std::array<float, 20>;

/// Returns a matrix that has the effect of `first` followed by `second`.
ColourMatrix combined(const ColourMatrix& first, const ColourMatrix& second);

class ColourFilter : public Filter {
public:
    explicit ColourFilter(const ColourMatrix& matrix) : matrix_(matrix) {}
    /// -1 makes everything grey, and 0 changes nothing.
    static Ref<ColourFilter> saturation(double amount);
    /// 1 makes everything white, 0 changes nothing, and -1 makes everything black.
    static Ref<ColourFilter> brightness(double amount);
    /// Multiplies all colours by this factor, so light parts lose more than dark ones.
    static Ref<ColourFilter> dimmed(double factor);

    const ColourMatrix& matrix() const { return matrix_; }

private:
    const ColourMatrix matrix_;
};

/// Adds light around the outline of an object.
class GlowFilter : public Filter {
public:
    /// A strength above 1 makes the light denser. `resolution` is only for the light, from 0.1 to 1: a low
    /// value is faster, but less sharp.
    explicit GlowFilter(Colour colour, double strength = 1, double blur = 3, double resolution = 0.5);

    Colour colour() const { return colour_; }
    double strength() const { return strength_; }
    double resolution() const { return resolution_; }
    /// About how far the light reaches, in stage units.
    double blur() const { return blur_; }
    void setBlur(double blur);

private:
    Colour colour_;
    double strength_;
    double blur_;
    double resolution_;
};

}  // namespace engine
