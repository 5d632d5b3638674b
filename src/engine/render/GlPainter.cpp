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

// The smallest picture whose opaque pixels are used, in square units of the stage. Smaller pictures hide too
// little.
constexpr double MIN_OPAQUE_AREA = 100 * 100;

// Returns whether the matrix neither changes nor uses alpha. Then it can be applied to each picture
// separately, with the same result.
bool keepsAlpha(const ColourMatrix& m) {
    return m[3] == 0 && m[8] == 0 && m[13] == 0 && m[15] == 0 && m[16] == 0 && m[17] == 0 && m[18] == 1 &&
           m[19] == 0;
}

std::uint16_t textureCoordinate(double part) {
    return static_cast<std::uint16_t>(std::clamp(part, 0.0, 1.0) * 65535 + 0.5);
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
void cutToRange(double& start, double& length, double& textureStart, double& textureEnd, double low,
                double high) {
    const double first = std::clamp(start, low, high), last = std::clamp(start + length, low, high);
    const double perUnit = (textureEnd - textureStart) / length;
    textureEnd = textureStart + (last - start) * perUnit;
    textureStart += (first - start) * perUnit;
    start = first;
    length = last - first;
}

// Returns the rectangle of all whole pixels in this area, in units of the stage. A pixel belongs to the area
// if its centre is clearly inside.
Rect wholePixelsOf(const Rect& area, const RenderPass& pass) {
    const auto roundUp = [](double edge, double scale) { return std::ceil(edge * scale - 0.25) / scale; };
    const auto roundDown = [](double edge, double scale) { return std::floor(edge * scale + 0.25) / scale; };
    const double scaleX = pass.viewport.width / pass.region.width;
    const double scaleY = pass.viewport.height / pass.region.height;
    const double left = roundUp(area.x, scaleX), top = roundUp(area.y, scaleY);
    return {left, top, roundDown(area.right(), scaleX) - left, roundDown(area.bottom(), scaleY) - top};
}

}  // namespace

/// The part of a texture that a quad shows. The four edges are from 0 to 1 for the whole width or height.
struct GlPainter::TexturePart {
    unsigned texture = 0;
    double left = 0, top = 0, right = 1, bottom = 1;
    /// Null if the texture was drawn for a filter.
    const TexturePage* page = nullptr;

    /// The same part in pixels of the page.
    Rect areaOnPage() const {
        return {left * page->textureWidth(), top * page->textureHeight(),
                (right - left) * page->textureWidth(), (bottom - top) * page->textureHeight()};
    }
};

GlPainter::GlPainter(bool isSlow) : isSlow(isSlow) {
    // Not a single pixel, because 1 is a power of two: see textureSideFor().
    Picture pixels(3, 3);
    pixels.pixels.assign(pixels.pixels.size(), 255);
    whitePixels = make<TexturePage>(std::move(pixels));
}

GlPainter::~GlPainter() = default;

void GlPainter::paint(const Stage& stage, const Rect& viewport, int windowWidth, int windowHeight) {
    const Rect region{0, 0, stage.width(), stage.height()};
    recordFrame(stage, {device.screen(windowWidth, windowHeight), region, viewport, true, {}});
    if (isSlow)
        quadCount = frameReducer.reduceFrame(finishedPasses, vertices, quadCount, device);
    device.drawFrame(finishedPasses, vertices.data(), quadCount);
}

Picture GlPainter::pictureOf(const Stage& stage, int width, int height) {
    const RenderTarget target = device.borrowTarget(width, height);
    const Rect region{0, 0, stage.width(), stage.height()};
    recordFrame(stage, {target, region, {0, 0, double(width), double(height)}, true, {}});
    device.drawFrame(finishedPasses, vertices.data(), quadCount);
    return device.readPixels(target, width, height);
}

void GlPainter::recordFrame(const DisplayObject& object, const RenderPass& pass) {
    // If an object threw an exception while the last frame was drawn, the old values are still set. So reset
    // everything.
    openPasses.assign(1, pass);
    finishedPasses.clear();
    colourMatrices.clear();
    colourMatrix = nullptr;
    quadCount = 0;
    matrixToStage_ = {};
    alpha = 1;
    isAdditive_ = false;
    postponedObjects = nullptr;
    clip = pass.region;
    pixelsPerUnit = pass.viewport.width / pass.region.width;
    draw(object);
    finishedPasses.push_back(std::move(openPasses.back()));
}

void GlPainter::drawImage(const Texture& texture, const Rect& part, const Rect& target, Colour tint) {
    const TexturePage* page = texture.page();
    const unsigned handle = page ? page->prepare() : 0;
    const Rect& region = texture.pageRegion();
    const Rect& frame = texture.untrimmedFrame();
    const Rect visiblePart = Rect{frame.x, frame.y, region.width, region.height}.intersected(part);
    if (!handle || visiblePart.isEmpty() || target.isEmpty())
        return;
    const double scaleX = target.width / part.width, scaleY = target.height / part.height;
    const double left = region.x + visiblePart.x - frame.x, top = region.y + visiblePart.y - frame.y;
    const double insetX = inset(visiblePart.width, scaleX), insetY = inset(visiblePart.height, scaleY);
    addQuad({target.x + (visiblePart.x - part.x) * scaleX, target.y + (visiblePart.y - part.y) * scaleY,
             visiblePart.width * scaleX, visiblePart.height * scaleY},
            {handle, (left + insetX) / page->textureWidth(), (top + insetY) / page->textureHeight(),
             (left + visiblePart.width - insetX) / page->textureWidth(),
             (top + visiblePart.height - insetY) / page->textureHeight(), page},
            premultiplied(tint));
}

void GlPainter::fillRect(const Rect& target, Colour colour) {
    if (!target.isEmpty())
        addQuad(target, {.texture = whitePixels->prepare(), .page = whitePixels.get()},
                premultiplied(colour));
}

std::uint32_t GlPainter::premultiplied(Colour colour) const {
    const auto channel = [&](unsigned shift) {
        return static_cast<std::uint32_t>((colour >> shift & 0xFF) * alpha + 0.5);
    };
    // With premultiplied alpha, a colour with alpha 0 hides nothing behind it: it is only added.
    const auto opacity = isAdditive_ ? 0 : static_cast<std::uint32_t>(255 * alpha + 0.5);
    return channel(16) | channel(8) << 8 | channel(0) << 16 | opacity << 24;
}

// Quads that are not rotated are clipped here, not by the GPU. So a list with many clipped pictures still
// needs only one batch.
void GlPainter::addQuad(const Rect& target, const TexturePart& texturePart, std::uint32_t tint) {
    Point start = matrixToStage_ * Point{target.x, target.y};
    Point across{matrixToStage_.a * target.width, matrixToStage_.b * target.width};
    Point down{matrixToStage_.c * target.height, matrixToStage_.d * target.height};
    const double left = start.x + std::min(0.0, across.x) + std::min(0.0, down.x);
    const double right = start.x + std::max(0.0, across.x) + std::max(0.0, down.x);
    const double top = start.y + std::min(0.0, across.y) + std::min(0.0, down.y);
    const double bottom = start.y + std::max(0.0, across.y) + std::max(0.0, down.y);
    if (!(left < clip.right() && right > clip.x && top < clip.bottom() && bottom > clip.y))
        return;

    TexturePart clippedPart = texturePart;
    Rect scissor;
    const bool isUpright = matrixToStage_.b == 0 && matrixToStage_.c == 0;
    if (left < clip.x || right > clip.right() || top < clip.y || bottom > clip.bottom()) {
        if (isUpright) {
            cutToRange(start.x, across.x, clippedPart.left, clippedPart.right, clip.x, clip.right());
            cutToRange(start.y, down.y, clippedPart.top, clippedPart.bottom, clip.y, clip.bottom());
        } else if (clip != openPasses.back().region) {
            scissor = clip;
        }
    }

    if (isSlow && isUpright && openPasses.size() == 1 && tint >> 24 == 255 &&
        std::abs(across.x * down.y) >= MIN_OPAQUE_AREA)
        addOpaqueArea({start.x, start.y, across.x, down.y}, clippedPart);
    writeVertices(start, across, down, clippedPart, tint, addToBatch(texturePart.texture, scissor));
}

// Remembers in which part the next quad is opaque. A picture with round corners or soft edges may be opaque
// only in its inner part, so larger and larger margins are tried. If the picture is mirrored, `area` has a
// negative size.
void GlPainter::addOpaqueArea(const Rect& area, const TexturePart& texturePart) {
    const Rect part = texturePart.areaOnPage();
    for (const double edge : {0, 1, 4, 12, 32}) {
        if (!texturePart.page->opaquePixels().isOpaque(part.grownBy(-edge)))
            continue;
        const double keptX = edge > 0 ? 1 - 2 * edge / part.width : 1;
        const double keptY = edge > 0 ? 1 - 2 * edge / part.height : 1;
        const double innerWidth = std::abs(area.width) * keptX, innerHeight = std::abs(area.height) * keptY;
        const Rect opaqueArea{area.centre().x - innerWidth / 2, area.centre().y - innerHeight / 2, innerWidth,
                              innerHeight};
        return openPasses.back().opaqueAreas.push_back(
            {quadCount, wholePixelsOf(opaqueArea, openPasses.back())});
    }
}

void GlPainter::writeVertices(Point start, Point across, Point down, const TexturePart& texturePart,
                              std::uint32_t tint, std::uint8_t textureIndex) {
    Vertex* corners = reserveCorners(quadCount++, vertices);
    const std::uint16_t u0 = textureCoordinate(texturePart.left), u1 = textureCoordinate(texturePart.right);
    const std::uint16_t v0 = textureCoordinate(texturePart.top), v1 = textureCoordinate(texturePart.bottom);
    const auto x = static_cast<float>(start.x), y = static_cast<float>(start.y);
    const auto acrossX = static_cast<float>(across.x), acrossY = static_cast<float>(across.y);
    const auto downX = static_cast<float>(down.x), downY = static_cast<float>(down.y);
    corners[0] = {x, y, u0, v0, tint, textureIndex};
    corners[1] = {x + acrossX, y + acrossY, u1, v0, tint, textureIndex};
    corners[2] = {x + downX, y + downY, u0, v1, tint, textureIndex};
    corners[3] = {x + acrossX + downX, y + acrossY + downY, u1, v1, tint, textureIndex};
}

// Adds the next quad to the current batch, or to a new one if necessary. Returns the index of the texture in
// the batch.
std::uint8_t GlPainter::addToBatch(unsigned texture, const Rect& scissor) {
    std::vector<Batch>& batches = openPasses.back().batches;
    const Shader shader = colourMatrix ? Shader::Colours : Shader::Plain;
    // Without a GPU, the driver would compile the shader again for each new combination of textures.
    const int maxTextures = isSlow ? 1 : Batch::MAX_TEXTURES;
    const auto isUsable = [&](const Batch& batch) {
        return batch.firstQuad + batch.quadCount == quadCount && batch.shader == shader &&
               batch.colourMatrix == colourMatrix && batch.scissor == scissor &&
               batch.textureIndex(texture) < maxTextures;
    };
    if (batches.empty() || !isUsable(batches.back()))
        batches.push_back(
            {.shader = shader, .firstQuad = quadCount, .scissor = scissor, .colourMatrix = colourMatrix});
    return batches.back().addQuad(texture);
}

void GlPainter::renderFiltered(const DisplayObject& object, const Filter& filter) {
    if (const auto* glow = dynamic_cast<const GlowFilter*>(&filter))
        renderGlow(object, *glow);
    else if (const auto* colour = dynamic_cast<const ColourFilter*>(&filter))
        renderColours(object, colour->matrix());
    else
        object.render(*this);
}

void GlPainter::renderColours(const DisplayObject& object, const ColourMatrix& filterMatrix) {
    const ColourMatrix* outerMatrix = colourMatrix;
    const ColourMatrix* combinedMatrix =
        &colourMatrices.emplace_back(outerMatrix ? combined(filterMatrix, *outerMatrix) : filterMatrix);
    if (keepsAlpha(filterMatrix)) {
        colourMatrix = combinedMatrix;
        object.render(*this);
    } else if (const Rect region = matrixToStage_.bounds(object.contentBounds()).intersected(clip);
               !region.isEmpty()) {
        const FilterTexture texture = drawToFilterTexture(object, region, pixelsPerUnit);
        colourMatrix = combinedMatrix;
        drawFilterTexture(region, texture, UNTINTED, Shader::Colours);
    }
    colourMatrix = outerMatrix;
}

void GlPainter::renderGlow(const DisplayObject& object, const GlowFilter& glow) {
    // Beyond this distance, the light is too weak to be seen.
    const double reach = glow.blur() * 1.5 + 1;
    const Rect region =
        matrixToStage_.bounds(object.contentBounds()).grownBy(reach).intersected(clip.grownBy(reach));
    const double scale = pixelsPerUnit * glow.resolution();
    if (!region.isEmpty() && glow.blur() > 0) {
        const double step = glow.blur() / 6 * scale;
        const FilterTexture original = drawToFilterTexture(object, region, scale);
        const FilterTexture blurredAcross = beginFilterTexture(region, scale);
        drawFilterTexture(region, original, UNTINTED, Shader::BlurAcross, step / original.target.width);
        endFilterTexture();
        drawFilterTexture(region, blurredAcross, premultiplied(glow.colour()), Shader::Glow,
                          step / blurredAcross.target.height, glow.strength());
    }
    object.render(*this);
}

GlPainter::FilterTexture GlPainter::beginFilterTexture(const Rect& region, double scale) {
    const double width = std::ceil(region.width * scale), height = std::ceil(region.height * scale);
    const RenderTarget target = device.borrowTarget(static_cast<int>(width), static_cast<int>(height));
    openPasses.push_back({target, region, {0, 0, width, height}, false, {}});
    return {target, width / target.width, height / target.height};
}

void GlPainter::endFilterTexture() {
    finishedPasses.push_back(std::move(openPasses.back()));
    openPasses.pop_back();
}

GlPainter::FilterTexture GlPainter::drawToFilterTexture(const DisplayObject& object, const Rect& region,
                                                        double scale) {
    const FilterTexture texture = beginFilterTexture(region, scale);
    const Rect outerClip = std::exchange(clip, region);
    const ColourMatrix* outerColours = std::exchange(colourMatrix, nullptr);
    object.render(*this);
    clip = outerClip;
    colourMatrix = outerColours;
    endFilterTexture();
    return texture;
}

void GlPainter::drawFilterTexture(const Rect& region, const FilterTexture& texture, std::uint32_t tint,
                                  Shader shader, double step, double strength) {
    Batch batch;
    batch.shader = shader;
    batch.firstQuad = quadCount;
    batch.quadCount = 1;
    batch.textures[0] = texture.target.texture;
    batch.textureCount = 1;
    batch.colourMatrix = colourMatrix;
    batch.scissor = clip == openPasses.back().region ? Rect{} : clip;
    batch.sampleStep = static_cast<float>(step);
    batch.lightStrength = static_cast<float>(strength);
    openPasses.back().batches.push_back(batch);
    writeVertices({region.x, region.y}, {region.width, 0}, {0, region.height},
                  {texture.target.texture, 0, 0, texture.right, texture.bottom}, tint, 0);
}

}  // namespace engine
