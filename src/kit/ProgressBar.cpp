/*
 * Draws a background and, inset on top of it, a fill whose length follows the value. The setters
 * only store values and flag what has changed; draw() does the whole layout.
 */
#include "kit/ProgressBar.h"

#include "engine/display/Image.h"

namespace kit {

ProgressBar::ProgressBar()
    : background(add(make<engine::NineSlice>())), fill(add(make<engine::NineSlice>())) {
}

ProgressBar::~ProgressBar() = default;

void ProgressBar::setValue(double value) {
    // Limits the value to 0 to 1: 1.4 becomes 1, and -0.2 becomes 0. NaN also becomes 0, as its
    // comparison is false.
    update(this, value_, value > 0 ? std::min(value, 1.0) : 0.0, Flag::Data);
}

void ProgressBar::setSkins(Skin back, Skin front) {
    update(this, backgroundSkin, std::move(back), Flag::Styles);
    update(this, fillSkin, std::move(front), Flag::Styles);
}

void ProgressBar::setInset(double value) {
    update(this, inset, value, Flag::Styles);
}

void ProgressBar::draw() {
    setNaturalSize(backgroundSkin.width(), backgroundSkin.height());
    backgroundSkin.applyTo(*background);
    fillSkin.applyTo(*fill);
    background->place(0, 0, width(), height());
    // If the fill is shorter than its two rounded ends together, it is cut off instead of squeezed.
    const double length = (width() - 2 * inset) * value_;
    // The part of the texture outside the stretchable grid: a texture 40 wide with a grid 10 wide
    // has ends of 30. At a length of 20, the fill is laid out 30 wide and clipped to 20.
    const double endsLength = fillSkin.grid.isEmpty() ? 0 : fillSkin.texture->width() - fillSkin.grid.width;
    fill->place(inset, inset, std::max(length, endsLength), height() - 2 * inset);
    fill->setClip(length < endsLength ? std::optional(Rect{0, 0, length, height()}) : std::nullopt);
    fill->setVisible(value_ > 0);
}

}  // namespace kit
