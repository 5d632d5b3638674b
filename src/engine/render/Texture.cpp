#include "engine/render/Texture.h"

#include "engine/render/TexturePage.h"

namespace engine {

namespace {

Rect whole(const TexturePage& page) {
    return {0, 0, double(page.width()), double(page.height())};
}

}  // namespace

Texture::Texture(Ref<TexturePage> page, Rect region, Rect frame)
    : ownPage(std::move(page)), region(region), frame(frame) {
}

Texture::Texture(Ref<TexturePage> page) : Texture(page, whole(*page), whole(*page)) {
}

Ref<Texture> Texture::fromFile(const std::string& path) {
    Picture picture = Picture::unseen(path);
    if (picture.isEmpty())
        picture = Picture::load(path);
    if (picture.isEmpty())
        return nullptr;
    return make<Texture>(make<TexturePage>(std::move(picture), [path] { return Picture::load(path); }));
}

Ref<Texture> Texture::part(const Rect& pixels) const {
    const Rect filled = Rect{frame.x, frame.y, region.width, region.height}.intersected(pixels);
    const Rect onPage{region.x + filled.x - frame.x, region.y + filled.y - frame.y, filled.width,
                      filled.height};
    return make<Texture>(ownPage, onPage,
                         Rect{filled.x - pixels.x, filled.y - pixels.y, pixels.width, pixels.height});
}

}  // namespace engine
