/*
 * Connects the coordinates of an untrimmed picture with the area of the page that contains its
 * pixels. Parts of a texture share its page, so no pixels are copied.
 */
#include "engine/render/Texture.h"

#include "engine/render/TexturePage.h"

namespace engine {

namespace {

Rect wholePage(const TexturePage& page) {
    return {0, 0, double(page.width()), double(page.height())};
}

}  // namespace

Texture::Texture(Ref<TexturePage> page, Rect region, Rect frame)
    : page_(std::move(page)), pageRegion_(region), untrimmedFrame_(frame) {
}

Texture::Texture(Ref<TexturePage> page) : Texture(page, wholePage(*page), wholePage(*page)) {
}

// The page gets a function with its own copy of the path, so it can load the pixels later if only
// the size was read here.
Ref<Texture> Texture::fromFile(const std::string& path) {
    Picture picture = Picture::loadSizeOnly(path);
    if (picture.isEmpty())
        picture = Picture::load(path);
    if (picture.isEmpty())
        return nullptr;
    return make<Texture>(make<TexturePage>(std::move(picture), [path] { return Picture::load(path); }));
}

// Example: 50 x 50 pixels at (100, 200) on the page, with the frame position (10, 10). The area
// {0, 0, 30, 30} contains 20 x 20 of them, so the region is {100, 200, 20, 20} and the frame {10,
// 10, 30, 30}.
Ref<Texture> Texture::part(const Rect& area) const {
    const Rect visiblePart =
        Rect{untrimmedFrame_.x, untrimmedFrame_.y, pageRegion_.width, pageRegion_.height}.intersected(area);
    const Rect onPage{pageRegion_.x + visiblePart.x - untrimmedFrame_.x,
                      pageRegion_.y + visiblePart.y - untrimmedFrame_.y, visiblePart.width,
                      visiblePart.height};
    return make<Texture>(page_, onPage,
                         Rect{visiblePart.x - area.x, visiblePart.y - area.y, area.width, area.height});
}

}  // namespace engine
