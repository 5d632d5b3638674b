/*
 * Clips its content to the area and scales the picture once the loader reports that it is
 * complete.
 */
#include "game/controls/CoverImage.h"

#include <algorithm>

namespace game {

using namespace engine;

CoverImage::CoverImage(std::string_view file, double width, double height)
    : area{0, 0, width, height}, loader(add(make<ImageLoader>())) {
    setClip(area);
    // Registered before the source is set, so that an early "complete" is not missed.
    loader->on("complete", this, &CoverImage::scaleToArea);
    loader->setSource(file);
}

void CoverImage::scaleToArea() {
    const Texture* picture = loader->texture();
    if (!picture || picture->width() <= 0 || picture->height() <= 0)
        return;
    // The larger ratio leaves no gap: a 100 x 100 picture in a 200 x 100 area is doubled and
    // placed at y = -50.
    const double scale = std::max(area.width / picture->width(), area.height / picture->height());
    const double width = picture->width() * scale, height = picture->height() * scale;
    loader->place((area.width - width) / 2, (area.height - height) / 2, width, height);
}

}  // namespace game
