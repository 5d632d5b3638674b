#include "engine/display/Image.h"

#include <algorithm>
#include <array>

#include "engine/display/Painter.h"

namespace engine {

namespace {

Point sizeOf(const Ref<Texture>& texture) {
    return texture ? Point{texture->width(), texture->height()} : Point{};
}

// The edges of the three parts of a NineSlice in one direction.
using Cuts = std::array<double, 4>;

Cuts sourceCuts(double start, double length, double size) {
    const double first = std::clamp(start, 0.0, size);
    return {0, first, length > 0 ? std::clamp(start + length, first, size) : size, size};
}

// The outer parts keep their size, unless there is too little room for both.
Cuts targetCuts(const Cuts& source, double size) {
    const double outer = source[1] + source[3] - source[2];
    const double shrink = outer > size ? size / outer : 1;
    return {0, source[1] * shrink, size - (source[3] - source[2]) * shrink, size};
}

Rect between(const Cuts& columns, const Cuts& rows, std::size_t column, std::size_t row) {
    return {columns[column], rows[row], columns[column + 1] - columns[column], rows[row + 1] - rows[row]};
}

/// Advances a clip. The clip is not kept alive by this object.
class ClipMotion : public Animated {
public:
    explicit ClipMotion(FrameClip* clip) : clip(clip) {}

    void advance(double seconds) override {
        if (const Ref<FrameClip> held = clip.lock())
            held->advance(seconds);
    }
    bool isDone() const override { return !clip || clip->isDisposed(); }

private:
    Weak<FrameClip> clip;
};

}  // namespace

void Sized::setWidth(double width) {
    change(size.x, std::max(0.0, width));
}

void Sized::setHeight(double height) {
    change(size.y, std::max(0.0, height));
}

Quad::Quad(double width, double height, Colour colour, double alpha)
    : Sized({width, height}), ownColour(colour) {
    setAlpha(alpha);
}

void Quad::setColour(Colour colour) {
    change(ownColour, colour);
}

void Quad::render(Painter& painter) const {
    painter.fill(contentBounds(), ownColour);
}

Image::Image(Ref<Texture> texture) : shown(std::move(texture)), size(sizeOf(shown)) {
}

void Image::setTexture(Ref<Texture> texture) {
    if (shown == texture)
        return;
    shown = std::move(texture);
    if (size == Point{})
        size = sizeOf(shown);
    requestDrawing();
}

void Image::showWhole(Ref<Texture> texture) {
    size = sizeOf(texture);
    setTexture(std::move(texture));
}

void Image::adoptSize() {
    size = sizeOf(shown);
    setScale(1);
    requestDrawing();
}

void Image::setTint(Colour tint) {
    change(colour, tint);
}

void Image::render(Painter& painter) const {
    if (shown)
        painter.image(*shown, {0, 0, shown->width(), shown->height()}, contentBounds(), colour);
}

NineSlice::NineSlice(Ref<Texture> texture, Rect grid)
    : Sized(sizeOf(texture)), shown(std::move(texture)), grid(grid) {
}

void NineSlice::setTexture(Ref<Texture> texture, Rect newGrid) {
    if (shown == texture && grid == newGrid)
        return;
    shown = std::move(texture);
    grid = newGrid;
    if (size == Point{})
        size = sizeOf(shown);
    requestDrawing();
}

void NineSlice::setTint(Colour tint) {
    change(colour, tint);
}

void NineSlice::render(Painter& painter) const {
    if (!shown)
        return;
    const Cuts fromColumns = sourceCuts(grid.x, grid.width, shown->width());
    const Cuts fromRows = sourceCuts(grid.y, grid.height, shown->height());
    const Cuts toColumns = targetCuts(fromColumns, size.x);
    const Cuts toRows = targetCuts(fromRows, size.y);
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column)
            painter.image(*shown, between(fromColumns, fromRows, column, row),
                          between(toColumns, toRows, column, row), colour);
}

TiledImage::TiledImage(Ref<Texture> texture, double width, double height)
    : Sized({width, height}), shown(std::move(texture)) {
}

void TiledImage::render(Painter& painter) const {
    if (!shown || shown->width() < 1 || shown->height() < 1)
        return;
    for (double y = 0; y < size.y; y += shown->height())
        for (double x = 0; x < size.x; x += shown->width()) {
            const Rect tile{0, 0, std::min(shown->width(), size.x - x),
                            std::min(shown->height(), size.y - y)};
            painter.image(*shown, tile, {x, y, tile.width, tile.height});
        }
}

FrameClip::FrameClip(std::vector<Ref<Texture>> frames, double fps) : rate(fps) {
    setFrames(std::move(frames));
}

void FrameClip::setFrames(std::vector<Ref<Texture>> frames) {
    textures = std::move(frames);
    restarted = true;
    ended = false;
    time = 0;
    setFrame(0);
}

void FrameClip::setFps(double fps) {
    // The current frame must not jump: keep the part of its time that has already passed.
    if (rate > 0 && fps > 0)
        time *= rate / fps;
    rate = fps;
}

void FrameClip::play() {
    restarted = restarted || !playing;
    playing = true;
    if (std::exchange(ended, false))
        setFrame(0);
}

void FrameClip::stop() {
    playing = false;
    time = 0;
    setFrame(0);
}

void FrameClip::setFrame(int frame) {
    const int last = static_cast<int>(textures.size()) - 1;
    current = std::clamp(frame, 0, std::max(0, last));
    showWhole(last < 0 ? nullptr : textures[static_cast<std::size_t>(current)]);
}

Animated* FrameClip::motion() {
    if (!driver)
        driver = make<ClipMotion>(this);
    return driver.get();
}

void FrameClip::advance(double seconds) {
    const Ref<FrameClip> held(this);
    if (textures.empty() && playing && std::exchange(restarted, false))
        dispatch("complete");
    if (textures.empty() || !playing || rate <= 0)
        return;
    restarted = false;
    time += seconds;
    // A listener of "complete" may stop the clip or replace its textures.
    while (playing && !restarted && !isDisposed() && time >= 1 / rate - 1e-9) {
        time -= 1 / rate;
        if (current + 1 < static_cast<int>(textures.size()))
            setFrame(current + 1);
        else
            finishPass();
    }
}

void FrameClip::finishPass() {
    playing = looping;
    ended = !looping;
    if (looping)
        setFrame(0);
    dispatch("complete");
}

void FrameClip::onDispose() {
    textures.clear();
    driver = nullptr;
    Image::onDispose();
}

}  // namespace engine
