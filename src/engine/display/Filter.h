// Changes how an object and all below it look.
//
//     picture->setFilter(ColourFilter::saturation(-0.8));
//     button->setFilter(glow);
//     tween(glow, 0.5)->animate(&GlowFilter::blur, &GlowFilter::setBlur, 8);
#pragma once

#include <array>

#include "engine/core/Object.h"
#include "engine/display/Geometry.h"

namespace engine {

/// One object can have one filter; one filter may serve many objects.
class Filter : public Object {
protected:
    /// Asks for a frame, if the filter has been drawn since its last change.
    void requestDrawing();

private:
    friend class Painter;

    bool wasDrawn = false;
};

/// One row for each of red, green, blue and alpha of the result: factors for the red, green, blue and alpha
/// that come in, then what is added, 1 being full. Colours count as they were before alpha was multiplied in.
using ColourMatrix = std::array<float, 20>;

/// First `first`, then `then`.
ColourMatrix combined(const ColourMatrix& first, const ColourMatrix& then);

class ColourFilter : public Filter {
public:
    explicit ColourFilter(const ColourMatrix& matrix) : ownMatrix(matrix) {}
    /// -1 is grey, 0 changes nothing.
    static Ref<ColourFilter> saturation(double amount);
    /// 1 is white, 0 changes nothing, -1 is black.
    static Ref<ColourFilter> brightness(double amount);

    const ColourMatrix& matrix() const { return ownMatrix; }

private:
    const ColourMatrix ownMatrix;
};

/// Light round the outline.
class GlowFilter : public Filter {
public:
    /// A strength above 1 makes the light denser. The resolution is that of the light alone.
    explicit GlowFilter(Colour colour, double strength = 1, double blur = 3, double resolution = 0.5);

    Colour colour() const { return ownColour; }
    double strength() const { return ownStrength; }
    double resolution() const { return ownResolution; }
    /// How far the light reaches, about, in own pixels of the stage.
    double blur() const { return ownBlur; }
    void setBlur(double blur);

private:
    Colour ownColour;
    double ownStrength;
    double ownBlur;
    double ownResolution;
};

}  // namespace engine
