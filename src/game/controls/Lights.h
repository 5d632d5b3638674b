// Creates effects of light from the atlas "lights". The caller must keep this atlas loaded:
// Atlases::loadForWindow(this, "lights").
//
//     add(light("glow", {300, 260}, 0xFFA040, 0.5), 175, 193);
#pragma once

#include "engine/display/Additive.h"
#include "game/controls/Create.h"

namespace game {

/// Returns a picture of light. `kind` is "glow", "spark", "streak", "ring", "rays" or "card". The position of
/// the picture is that of its centre. `strength` is its opacity, from 0 to 1.
inline Ref<Image> light(std::string_view kind, Point size, Colour tint, double strength = 1) {
    const auto image = make<Additive<Image>>(texture("light/" + std::string(kind), "lights"));
    image->setPivot(image->width() / 2, image->height() / 2);
    image->setWidth(size.x);
    image->setHeight(size.y);
    image->setTint(tint);
    image->setAlpha(strength);
    return image;
}

/// Returns the colour of the light around a card of this quality (1 to 6).
inline Colour colourOfQuality(int quality) {
    constexpr Colour COLOURS[] = {0xCFD8E0, 0x8DF05A, 0x58B0FF, 0xC878FF, 0xFFB83A, 0xFF5A3A};
    return COLOURS[std::clamp(quality, 1, 6) - 1];
}

}  // namespace game
