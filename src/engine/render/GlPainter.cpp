#include "engine/render/GlPainter.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/display/Stage.h"
#include "engine/render/Gpu.h"
#include "engine/render/Texture.h"
#include "engine/render/TexturePage.h"

namespace engine {

namespace {

// In square units of the stage. A smaller picture hides so little that it is not worth checking its pixels.
constexpr double SMALLEST_SOLID = 100 * 100;

// Returns whether the matrix neither changes nor uses alpha. Then it can be applied to each picture
// separately, with the same result.
bool keepsAlpha(const ColourMatrix& m) {
    return m[3] == 0 && m[8] == 0 && m[13] == 0 && m[15] == 0 && m[16] == 0 && m[17] == 0 && m[18] == 1 &&
           m[19] == 0;
}

std::uint16_t spot(double share) {
    return static_cast<std::uint16_t>(std::clamp(share, 0.0, 1.0) * 65535 + 0.5);
}

// Returns how much to cut off on each side of an enlarged texture part, in texture pixels. Otherwise the
// neighbours on the page would be visible at its edge.
double inset(double length, double scale) {
    return scale > 1 && length * scale > 1
               ? std::min(length, (1 - 1 / scale) / (1 - 1 / (length * scale))) / 2
               : 0;
}

// Cuts one dimension of a quad to the range from `low` to `high`, and cuts the texture coordinates in the
// same way.
void cut(double& start, double& length, double& from, double& to, double low, double high) {
    const double first = std::clamp(start, low, high), last = std::clamp(start + length, low, high);
    const double perUnit = (to - from) / length;
    to = from + (last - start) * perUnit;
    from += (first - start) * perUnit;
    start = first;
    length = last - first;
}

// Returns the rectangle of all whole pixels in this area, in units of the stage. A pixel belongs to the area
// if its centre is clearly inside.
Rect wholePixelsOf(const Rect& place, const Pass& pass) {
    const auto up = [](double edge, double scale) { return std::ceil(edge * scale - 0.25) / scale; };
    const auto down = [](double edge, double scale) { return std::floor(edge * scale + 0.25) / scale; };
    const double scaleX = pass.viewport.width / pass.region.width;
    const double scaleY = pass.viewport.height / pass.region.height;
    const double left = up(place.x, scaleX), top = up(place.y, scaleY);
    return {left, top, down(place.right(), scaleX) - left, down(place.bottom(), scaleY) - top};
}

}  // namespace

/// The part of a texture that a quad shows. The four edges are from 0 to 1 for the whole width or height.
struct GlPainter::Source {
    unsigned texture = 0;
    double left = 0, top = 0, right = 1, bottom = 1;
    /// Null if the texture was drawn for a filter.
    const TexturePage* page = nullptr;

    /// The same part in pixels of the page.
    Rect part() const {
        return {left * page->width(), top * page->height(), (right - left) * page->width(),
                (bottom - top) * page->height()};
    }
};

GlPainter::GlPainter(bool isSlow) : isSlow(isSlow) {
    Picture pixel(1, 1);
    pixel.pixels.assign(4, 255);
    white = make<TexturePage>(std::move(pixel));
}

GlPainter::~GlPainter() = default;

void GlPainter::paint(const Stage& stage, const Rect& viewport, int windowWidth, int windowHeight) {
    const Rect region{0, 0, stage.width(), stage.height()};
    record(stage, {device.screen(windowWidth, windowHeight), region, viewport, true, {}});
    if (isSlow)
        quads = thrift.cutDown(finished, vertices, quads, device);
    device.play(finished, vertices.data(), quads);
}

Picture GlPainter::picture(const Stage& stage, int width, int height) {
    const Target target = device.borrow(width, height);
    const Rect region{0, 0, stage.width(), stage.height()};
    record(stage, {target, region, {0, 0, double(width), double(height)}, true, {}});
    device.play(finished, vertices.data(), quads);
    return device.read(target, width, height);
}

void GlPainter::record(const DisplayObject& object, const Pass& pass) {
    // If an object threw an exception while the last frame was drawn, old values may be left. So reset
    // everything.
    open.assign(1, pass);
    finished.clear();
    matrices.clear();
    colours = nullptr;
    quads = 0;
    matrix = {};
    alpha = 1;
    additive = false;
    postponed = nullptr;
    clip = pass.region;
    pixelsPerUnit = pass.viewport.width / pass.region.width;
    draw(object);
    finished.push_back(std::move(open.back()));
}

void GlPainter::image(const Texture& texture, const Rect& part, const Rect& target, Colour tint) {
    const TexturePage* page = texture.page();
    const unsigned handle = page ? page->prepare() : 0;
    const Rect& region = texture.pageRegion();
    const Rect& frame = texture.untrimmed();
    const Rect filled = Rect{frame.x, frame.y, region.width, region.height}.intersected(part);
    if (!handle || filled.isEmpty() || target.isEmpty())
        return;
    const double scaleX = target.width / part.width, scaleY = target.height / part.height;
    const double left = region.x + filled.x - frame.x, top = region.y + filled.y - frame.y;
    const double insetX = inset(filled.width, scaleX), insetY = inset(filled.height, scaleY);
    quad({target.x + (filled.x - part.x) * scaleX, target.y + (filled.y - part.y) * scaleY,
          filled.width * scaleX, filled.height * scaleY},
         {handle, (left + insetX) / page->width(), (top + insetY) / page->height(),
          (left + filled.width - insetX) / page->width(), (top + filled.height - insetY) / page->height(),
          page},
         premultiplied(tint));
}

void GlPainter::fill(const Rect& target, Colour colour) {
    if (!target.isEmpty())
        quad(target, {.texture = white->prepare(), .page = white.get()}, premultiplied(colour));
}

std::uint32_t GlPainter::premultiplied(Colour colour) const {
    const auto channel = [&](unsigned shift) {
        return static_cast<std::uint32_t>((colour >> shift & 0xFF) * alpha + 0.5);
    };
    // With premultiplied alpha, a colour with alpha 0 hides nothing behind it: it is only added.
    const auto opacity = additive ? 0 : static_cast<std::uint32_t>(255 * alpha + 0.5);
    return channel(16) | channel(8) << 8 | channel(0) << 16 | opacity << 24;
}

// Quads that are not rotated are clipped here, not by the GPU. So a list with many clipped pictures still
// needs only one batch.
void GlPainter::quad(const Rect& target, const Source& source, std::uint32_t tint) {
    Point start = matrix * Point{target.x, target.y};
    Point across{matrix.a * target.width, matrix.b * target.width};
    Point down{matrix.c * target.height, matrix.d * target.height};
    const double left = start.x + std::min(0.0, across.x) + std::min(0.0, down.x);
    const double right = start.x + std::max(0.0, across.x) + std::max(0.0, down.x);
    const double top = start.y + std::min(0.0, across.y) + std::min(0.0, down.y);
    const double bottom = start.y + std::max(0.0, across.y) + std::max(0.0, down.y);
    if (!(left < clip.right() && right > clip.x && top < clip.bottom() && bottom > clip.y))
        return;

    Source shown = source;
    Rect scissor;
    const bool isUpright = matrix.b == 0 && matrix.c == 0;
    if (left < clip.x || right > clip.right() || top < clip.y || bottom > clip.bottom()) {
        if (isUpright) {
            cut(start.x, across.x, shown.left, shown.right, clip.x, clip.right());
            cut(start.y, down.y, shown.top, shown.bottom, clip.y, clip.bottom());
        } else if (clip != open.back().region) {
            scissor = clip;
        }
    }

    if (isSlow && isUpright && open.size() == 1 && tint >> 24 == 255 &&
        std::abs(across.x * down.y) >= SMALLEST_SOLID)
        noteSolid({start.x, start.y, across.x, down.y}, shown);
    write(start, across, down, shown, tint, join(source.texture, scissor));
}

// If a picture has round corners or soft edges, its inner part may still be opaque. So try it with larger and
// larger margins. The size of a mirrored picture is negative.
void GlPainter::noteSolid(const Rect& place, const Source& source) {
    const Rect part = source.part();
    for (const double edge : {0, 1, 4, 12, 32}) {
        if (!source.page->opaquePixels().fill(part.grownBy(-edge)))
            continue;
        const double keptX = edge > 0 ? 1 - 2 * edge / part.width : 1;
        const double keptY = edge > 0 ? 1 - 2 * edge / part.height : 1;
        const double wide = std::abs(place.width) * keptX, high = std::abs(place.height) * keptY;
        const Rect solid{place.centre().x - wide / 2, place.centre().y - high / 2, wide, high};
        return open.back().solids.push_back({quads, wholePixelsOf(solid, open.back())});
    }
}

void GlPainter::write(Point start, Point across, Point down, const Source& source, std::uint32_t tint,
                      std::uint8_t unit) {
    Vertex* corner = cornersOf(quads++, vertices);
    const std::uint16_t u0 = spot(source.left), u1 = spot(source.right);
    const std::uint16_t v0 = spot(source.top), v1 = spot(source.bottom);
    const auto x = static_cast<float>(start.x), y = static_cast<float>(start.y);
    const auto acrossX = static_cast<float>(across.x), acrossY = static_cast<float>(across.y);
    const auto downX = static_cast<float>(down.x), downY = static_cast<float>(down.y);
    corner[0] = {x, y, u0, v0, tint, unit};
    corner[1] = {x + acrossX, y + acrossY, u1, v0, tint, unit};
    corner[2] = {x + downX, y + downY, u0, v1, tint, unit};
    corner[3] = {x + acrossX + downX, y + acrossY + downY, u1, v1, tint, unit};
}

// Adds the next quad to the current batch, or to a new one if necessary. Returns the index of the texture in
// the batch.
std::uint8_t GlPainter::join(unsigned texture, const Rect& scissor) {
    std::vector<Batch>& batches = open.back().batches;
    const Shader shader = colours ? Shader::Colours : Shader::Plain;
    const auto isUsable = [&](const Batch& batch) {
        return batch.firstQuad + batch.quads == quads && batch.shader == shader && batch.colours == colours &&
               batch.scissor == scissor && batch.hasRoomFor(texture);
    };
    if (batches.empty() || !isUsable(batches.back()))
        batches.push_back({.shader = shader, .firstQuad = quads, .scissor = scissor, .colours = colours});
    return batches.back().take(texture);
}

void GlPainter::renderFiltered(const DisplayObject& object, const Filter& filter) {
    if (const auto* glow = dynamic_cast<const GlowFilter*>(&filter))
        renderGlow(object, *glow);
    else if (const auto* colour = dynamic_cast<const ColourFilter*>(&filter))
        renderColours(object, colour->matrix());
    else
        object.render(*this);
}

void GlPainter::renderColours(const DisplayObject& object, const ColourMatrix& own) {
    const ColourMatrix* outer = colours;
    const ColourMatrix* both = &matrices.emplace_back(outer ? combined(own, *outer) : own);
    if (keepsAlpha(own)) {
        colours = both;
        object.render(*this);
    } else if (const Rect region = matrix.bounds(object.contentBounds()).intersected(clip);
               !region.isEmpty()) {
        const Aside aside = drawAside(object, region, pixelsPerUnit);
        colours = both;
        cover(region, aside, UNTINTED, Shader::Colours);
    }
    colours = outer;
}

void GlPainter::renderGlow(const DisplayObject& object, const GlowFilter& glow) {
    // Further away, the light is too weak to be seen.
    const double reach = glow.blur() * 1.5 + 1;
    const Rect region = matrix.bounds(object.contentBounds()).grownBy(reach).intersected(clip.grownBy(reach));
    const double scale = pixelsPerUnit * glow.resolution();
    if (!region.isEmpty() && glow.blur() > 0) {
        const double step = glow.blur() / 6 * scale;
        const Aside sharp = drawAside(object, region, scale);
        const Aside across = beginAside(region, scale);
        cover(region, sharp, UNTINTED, Shader::BlurAcross, step / sharp.target.width);
        endAside();
        cover(region, across, premultiplied(glow.colour()), Shader::Glow, step / across.target.height,
              glow.strength());
    }
    object.render(*this);
}

GlPainter::Aside GlPainter::beginAside(const Rect& region, double scale) {
    const double width = std::ceil(region.width * scale), height = std::ceil(region.height * scale);
    const Target target = device.borrow(static_cast<int>(width), static_cast<int>(height));
    open.push_back({target, region, {0, 0, width, height}, false, {}});
    return {target, width / target.width, height / target.height};
}

void GlPainter::endAside() {
    finished.push_back(std::move(open.back()));
    open.pop_back();
}

GlPainter::Aside GlPainter::drawAside(const DisplayObject& object, const Rect& region, double scale) {
    const Aside aside = beginAside(region, scale);
    const Rect outerClip = std::exchange(clip, region);
    const ColourMatrix* outerColours = std::exchange(colours, nullptr);
    object.render(*this);
    clip = outerClip;
    colours = outerColours;
    endAside();
    return aside;
}

void GlPainter::cover(const Rect& region, const Aside& aside, std::uint32_t tint, Shader shader, double step,
                      double strength) {
    Batch batch;
    batch.shader = shader;
    batch.firstQuad = quads;
    batch.quads = 1;
    batch.textures[0] = aside.target.texture;
    batch.textureCount = 1;
    batch.colours = colours;
    batch.scissor = clip == open.back().region ? Rect{} : clip;
    batch.step = static_cast<float>(step);
    batch.strength = static_cast<float>(strength);
    open.back().batches.push_back(batch);
    write({region.x, region.y}, {region.width, 0}, {0, region.height},
          {aside.target.texture, 0, 0, aside.right, aside.bottom}, tint, 0);
}

}  // namespace engine
