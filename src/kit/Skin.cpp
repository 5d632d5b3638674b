/*
 * Turns a skin into a nine-slice picture: makePicture() leaves texture and grid to applyTo(), then
 * sets the size from width() and height().
 */
#include "kit/Skin.h"

#include "engine/display/Image.h"

namespace kit {

Skin::Skin(Ref<Texture> texture, engine::Rect grid, double naturalWidth, double naturalHeight)
    : texture(std::move(texture)), grid(grid), naturalWidth(naturalWidth), naturalHeight(naturalHeight) {
}

double Skin::width() const {
    // With naturalWidth 0 and a texture 64 wide, this gives 64; without a texture, 0.
    return naturalWidth > 0 || !texture ? naturalWidth : texture->width();
}

double Skin::height() const {
    return naturalHeight > 0 || !texture ? naturalHeight : texture->height();
}

Ref<engine::NineSlice> Skin::makePicture() const {
    auto picture = engine::make<engine::NineSlice>();
    applyTo(*picture);
    picture->setWidth(width());
    picture->setHeight(height());
    return picture;
}

void Skin::applyTo(engine::NineSlice& picture) const {
    picture.setTexture(texture, grid);
}

}  // namespace kit
