// Adds a painted scene as the background of a window. By default, the scene is darkened, so that texts on it
// are readable.
//
//     addBackdrop(*this, {"arena", "arena/hall"}, {11, 9, 938, 622});
#pragma once

#include "game/controls/Create.h"
#include "game/manager/Atlases.h"

namespace game {

/// A picture and the atlas that contains it.
struct ScenePicture {
    std::string atlas, picture;
};

/// Adds the middle part of the scene, scaled so that it fills `area` without distortion. The atlas stays
/// loaded as long as the window needs it.
template <class Window>
Ref<Image> addBackdrop(Window& window, const ScenePicture& scene, const Rect& area, Colour tint = 0x8A8088) {
    Atlases::loadForWindow(&window, scene.atlas);
    Ref<Texture> background = texture(scene.picture, scene.atlas);
    if (background) {
        const double scale = std::min(background->width() / area.width, background->height() / area.height);
        const Point size{area.width * scale, area.height * scale};
        background = background->part(
            {(background->width() - size.x) / 2, (background->height() - size.y) / 2, size.x, size.y});
    }
    const auto image = window.add(make<Image>(background), area.x, area.y, area.width, area.height);
    image->setTint(tint);
    image->setTouchable(false);
    return image;
}

}  // namespace game
