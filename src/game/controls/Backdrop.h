// Puts the painted scene of another feature behind a window that has no scene of its own. The scene is
// darkened, so that texts on it are readable.
//
//     addBackdrop(*this, {"arena", "arena/hall"}, {11, 9, 938, 622});
#pragma once

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"

namespace game {

/// A picture and the atlas that contains it.
struct Scene {
    std::string atlas, picture;
};

/// Adds the middle part of the scene, scaled so that it fills `area` without distortion. The atlas stays
/// loaded as long as the window needs it.
template <class Window>
Ref<Image> addBackdrop(Window& window, const Scene& scene, const Rect& place, Colour tint = 0x8A8088) {
    Atlases::keepFor(&window, scene.atlas);
    Ref<Texture> whole = texture(scene.picture, scene.atlas);
    if (whole) {
        const double scale = std::min(whole->width() / place.width, whole->height() / place.height);
        const Point size{place.width * scale, place.height * scale};
        whole = whole->part({(whole->width() - size.x) / 2, (whole->height() - size.y) / 2, size.x, size.y});
    }
    const auto made = window.add(make<Image>(whole), place.x, place.y, place.width, place.height);
    made->setTint(tint);
    made->setTouchable(false);
    return made;
}

}  // namespace game
