/*
 * Builds the colour matrices for the ready-made colour filters, and holds the settings of the
 * glow. A ColourFilter never changes after it is made, while the blur of a GlowFilter can change
 * and then asks for a new frame through requestDrawing().
 */
#include "engine/display/Filter.h"

#include <algorithm>

#include "engine/display/DisplayObject.h"

namespace engine {

namespace {

// How much each colour adds to the brightness that people see.
constexpr float RED_WEIGHT = 0.3086f, GREEN_WEIGHT = 0.6094f, BLUE_WEIGHT = 0.082f;

}  // namespace

void Filter::requestDrawing() {
    // Clearing the flag means that several changes in a row request only one frame, until the flag
    // is set again.
    if (std::exchange(wasDrawn, false))
        DisplayObject::requestFrame();
}

ColourMatrix combined(const ColourMatrix& first, const ColourMatrix& second) {
    ColourMatrix result;
    for (std::size_t row = 0; row < 4; ++row)
        for (std::size_t column = 0; column < 5; ++column) {
            // Column 4 is the number to add, which `second` also scales. Brightness 0.2 followed
            // by dimmed 0.5 adds 0.5 * 0.2 = 0.1, but the other way round it adds 0.2.
            float sum = column == 4 ? second[row * 5 + 4] : 0;
            for (std::size_t k = 0; k < 4; ++k)
                sum += second[row * 5 + k] * first[k * 5 + column];
            result[row * 5 + column] = sum;
        }
    return result;
}

Ref<ColourFilter> ColourFilter::saturation(double amount) {
    // At -1 the factor is 0, so all three rows become the same weights and the result is grey. The
    // weights add up to 1, so greys keep their brightness with any amount.
    const auto factor = static_cast<float>(amount + 1);
    const float r = RED_WEIGHT * (1 - factor), g = GREEN_WEIGHT * (1 - factor),
                b = BLUE_WEIGHT * (1 - factor);
    return make<ColourFilter>(
        ColourMatrix{r + factor, g, b, 0, 0, r, g + factor, b, 0, 0, r, g, b + factor, 0, 0, 0, 0, 0, 1, 0});
}

Ref<ColourFilter> ColourFilter::brightness(double amount) {
    const auto offset = static_cast<float>(amount);
    return make<ColourFilter>(
        ColourMatrix{1, 0, 0, 0, offset, 0, 1, 0, 0, offset, 0, 0, 1, 0, offset, 0, 0, 0, 1, 0});
}

Ref<ColourFilter> ColourFilter::dimmed(double factor) {
    const auto f = static_cast<float>(factor);
    return make<ColourFilter>(ColourMatrix{f, 0, 0, 0, 0, 0, f, 0, 0, 0, 0, 0, f, 0, 0, 0, 0, 0, 1, 0});
}

GlowFilter::GlowFilter(Colour colour, double strength, double blur, double resolution)
    : colour_(colour), strength_(strength), blur_(blur), resolution_(std::clamp(resolution, 0.1, 1.0)) {
}

void GlowFilter::setBlur(double blur) {
    if (blur_ != blur)
        requestDrawing();
    blur_ = blur;
}

}  // namespace engine
