/*
 * Draws rectangles, stretched, sliced and tiled textures, and runs animations made of several
 * textures. The setters only store values and request a new drawing, and render() hands the result
 * to the Painter. A FrameClip is an Image whose texture is exchanged by setFrame(). Its time comes
 * from a ClipMotion on a clock, which calls advance(), and advance() calls finishRun() after the
 * last texture.
 */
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

// A grid of 20 pixels from 10 in a texture of 50 gives {0, 10, 30, 50}. Without a length, the
// middle part reaches to the end, so an empty grid stretches the whole texture.
Cuts sourceCuts(double start, double length, double size) {
    const double first = std::clamp(start, 0.0, size);
    return {0, first, length > 0 ? std::clamp(start + length, first, size) : size, size};
}

// The outer parts keep their size, unless there is too little room for both.
Cuts targetCuts(const Cuts& source, double size) {
    // With the cuts {0, 10, 30, 50}, the outer parts need 30. A size of 100 gives {0, 10, 80,
    // 100}. A size of 15 halves them and leaves nothing for the middle: {0, 5, 5, 15}.
    const double outerSize = source[1] + source[3] - source[2];
    const double shrink = outerSize > size ? size / outerSize : 1;
    return {0, source[1] * shrink, size - (source[3] - source[2]) * shrink, size};
}

Rect partRect(const Cuts& columns, const Cuts& rows, std::size_t column, std::size_t row) {
    return {columns[column], rows[row], columns[column + 1] - columns[column], rows[row + 1] - rows[row]};
}

/// Advances a clip. The clip is not kept alive by this object.
class ClipMotion : public Animated {
public:
    explicit ClipMotion(FrameClip* clip) : clip(clip) {}

    void advance(double seconds) override {
        if (const Ref<FrameClip> clipRef = clip.lock())
            clipRef->advance(seconds);
    }
    bool isDone() const override { return !clip || clip->isDisposed(); }

private:
    // Weak, because the clip owns its motion. A strong reference back would keep both alive for
    // ever.
    Weak<FrameClip> clip;
};

}  // namespace

void SizedPicture::setWidth(double width) {
    change(size.x, std::max(0.0, width));
}

void SizedPicture::setHeight(double height) {
    change(size.y, std::max(0.0, height));
}

Quad::Quad(double width, double height, Colour colour, double alpha)
    : SizedPicture({width, height}), colour_(colour) {
    setAlpha(alpha);
}

void Quad::setColour(Colour colour) {
    change(colour_, colour);
}

void Quad::render(Painter& painter) const {
    painter.fillRect(contentBounds(), colour_);
}

// The size is read from the member, because the parameter has already been moved from. This needs
// texture_ to be declared before size.
Image::Image(Ref<Texture> texture) : texture_(std::move(texture)), size(sizeOf(texture_)) {
}

void Image::setTexture(Ref<Texture> texture) {
    if (texture_ == texture)
        return;
    texture_ = std::move(texture);
    if (size == Point{})
        size = sizeOf(texture_);
    requestDrawing();
}

void Image::setTextureAndSize(Ref<Texture> texture) {
    size = sizeOf(texture);
    setTexture(std::move(texture));
}

void Image::adoptTextureSize() {
    size = sizeOf(texture_);
    setScale(1);
    requestDrawing();
}

void Image::setTint(Colour tint) {
    change(tint_, tint);
}

void Image::render(Painter& painter) const {
    if (texture_)
        painter.drawImage(*texture_, {0, 0, texture_->width(), texture_->height()}, contentBounds(), tint_);
}

// The base class is initialised first, so it reads the size before the texture is moved.
NineSlice::NineSlice(Ref<Texture> texture, Rect grid)
    : SizedPicture(sizeOf(texture)), texture_(std::move(texture)), grid(grid) {
}

void NineSlice::setTexture(Ref<Texture> texture, Rect newGrid) {
    if (texture_ == texture && grid == newGrid)
        return;
    texture_ = std::move(texture);
    grid = newGrid;
    if (size == Point{})
        size = sizeOf(texture_);
    requestDrawing();
}

void NineSlice::setTint(Colour tint) {
    change(tint_, tint);
}

void NineSlice::render(Painter& painter) const {
    if (!texture_)
        return;
    const Cuts fromColumns = sourceCuts(grid.x, grid.width, texture_->width());
    const Cuts fromRows = sourceCuts(grid.y, grid.height, texture_->height());
    const Cuts toColumns = targetCuts(fromColumns, size.x);
    const Cuts toRows = targetCuts(fromRows, size.y);
    for (std::size_t row = 0; row < 3; ++row)
        for (std::size_t column = 0; column < 3; ++column)
            painter.drawImage(*texture_, partRect(fromColumns, fromRows, column, row),
                              partRect(toColumns, toRows, column, row), tint_);
}

TiledImage::TiledImage(Ref<Texture> texture, double width, double height)
    : SizedPicture({width, height}), texture_(std::move(texture)) {
}

void TiledImage::render(Painter& painter) const {
    // A texture without width or height would keep the loops below from ever advancing.
    if (!texture_ || texture_->width() < 1 || texture_->height() < 1)
        return;
    for (double y = 0; y < size.y; y += texture_->height())
        for (double x = 0; x < size.x; x += texture_->width()) {
            // With a texture 40 wide and an area of 100, the tiles begin at 0, 40 and 80, and the
            // last one is 20 wide.
            const Rect tile{0, 0, std::min(texture_->width(), size.x - x),
                            std::min(texture_->height(), size.y - y)};
            painter.drawImage(*texture_, tile, {x, y, tile.width, tile.height});
        }
}

FrameClip::FrameClip(std::vector<Ref<Texture>> frames, double fps) : fps_(fps) {
    setFrames(std::move(frames));
}

void FrameClip::setFrames(std::vector<Ref<Texture>> frames) {
    frames_ = std::move(frames);
    wasRestarted = true;
    hasEnded = false;
    secondsInFrame = 0;
    setFrame(0);
}

void FrameClip::setFps(double fps) {
    // The current frame must not jump: keep the part of its time that has already passed.
    if (fps_ > 0 && fps > 0)
        secondsInFrame *= fps_ / fps;
    fps_ = fps;
}

void FrameClip::play() {
    // Calling this while the clip plays is not a new start, so a clip without textures doesn't
    // raise "complete" again.
    wasRestarted = wasRestarted || !isPlaying_;
    isPlaying_ = true;
    if (std::exchange(hasEnded, false))
        setFrame(0);
}

void FrameClip::stop() {
    isPlaying_ = false;
    secondsInFrame = 0;
    setFrame(0);
}

void FrameClip::setFrame(int frame) {
    const int last = static_cast<int>(frames_.size()) - 1;
    // Without textures `last` is -1, and the frame stays 0 with no texture.
    frame_ = std::clamp(frame, 0, std::max(0, last));
    setTextureAndSize(last < 0 ? nullptr : frames_[static_cast<std::size_t>(frame_)]);
}

Animated* FrameClip::motion() {
    if (!motion_)
        motion_ = make<ClipMotion>(this);
    return motion_.get();
}

void FrameClip::advance(double seconds) {
    // A listener of "complete" may release the last other reference to the clip.
    const Ref<FrameClip> keepAlive(this);
    if (frames_.empty() && isPlaying_ && std::exchange(wasRestarted, false))
        dispatch("complete");
    if (frames_.empty() || !isPlaying_ || fps_ <= 0)
        return;
    // From here on, true means that a listener has restarted the clip during this call. The loop
    // then stops, so the new run doesn't use up the time that is left.
    wasRestarted = false;
    secondsInFrame += seconds;
    // A listener of "complete" may stop the clip or replace its textures.
    while (isPlaying_ && !wasRestarted && !isDisposed() && secondsInFrame >= 1 / fps_ - 1e-9) {
        // One call can pass several frames: at 10 frames per second, 0.25 seconds advance two and
        // leave 0.05. The small tolerance in the condition keeps rounding errors from delaying a
        // frame.
        secondsInFrame -= 1 / fps_;
        if (frame_ + 1 < static_cast<int>(frames_.size()))
            setFrame(frame_ + 1);
        else
            finishRun();
    }
}

void FrameClip::finishRun() {
    // The state is complete before the event, so a listener can call play() or setFrames() and its
    // changes are not overwritten. Without looping, the last texture stays visible.
    isPlaying_ = isLooping;
    hasEnded = !isLooping;
    if (isLooping)
        setFrame(0);
    dispatch("complete");
}

void FrameClip::onDispose() {
    frames_.clear();
    motion_ = nullptr;
    Image::onDispose();
}

}  // namespace engine
