#include "engine/display/Filter.h"

#include <algorithm>

#include "engine/display/DisplayObject.h"

namespace engine {

namespace {

// How much each colour adds to the brightness that people see.
constexpr float RED = 0.3086f, GREEN = 0.6094f, BLUE = 0.082f;

}  // namespace

void Filter::requestDrawing() {
    if (std::exchange(wasDrawn, false))
        DisplayObject::requestFrame();
}

ColourMatrix combined(const ColourMatrix& first, const ColourMatrix& then) {
    ColourMatrix result;
    for (std::size_t row = 0; row < 4; ++row)
        for (std::size_t column = 0; column < 5; ++column) {
            float sum = column == 4 ? then[row * 5 + 4] : 0;
            for (std::size_t k = 0; k < 4; ++k)
                sum += then[row * 5 + k] * first[k * 5 + column];
            result[row * 5 + column] = sum;
        }
    return result;
}

Ref<ColourFilter> ColourFilter::saturation(double amount) {
    const auto keep = static_cast<float>(amount + 1);
    const float r = RED * (1 - keep), g = GREEN * (1 - keep), b = BLUE * (1 - keep);
    return make<ColourFilter>(
        ColourMatrix{r + keep, g, b, 0, 0, r, g + keep, b, 0, 0, r, g, b + keep, 0, 0, 0, 0, 0, 1, 0});
}

Ref<ColourFilter> ColourFilter::brightness(double amount) {
    const auto plus = static_cast<float>(amount);
    return make<ColourFilter>(
        ColourMatrix{1, 0, 0, 0, plus, 0, 1, 0, 0, plus, 0, 0, 1, 0, plus, 0, 0, 0, 1, 0});
}

GlowFilter::GlowFilter(Colour colour, double strength, double blur, double resolution)
    : ownColour(colour),
      ownStrength(strength),
      ownBlur(blur),
      ownResolution(std::clamp(resolution, 0.1, 1.0)) {
}

void GlowFilter::setBlur(double blur) {
    if (ownBlur != blur)
        requestDrawing();
    ownBlur = blur;
}

}  // namespace engine
