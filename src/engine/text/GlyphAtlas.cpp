/*
 * Keeps drawn characters packed in rows, called shelves, on one texture page. glyphFor() looks up
 * the key and, if it is new, draws the character and lets addPicture() find a place. The page
 * starts 256 pixels high and doubles up to 2048. When that is not enough, it is emptied, and
 * glyphs must be requested again.
 */
#include "engine/text/GlyphAtlas.h"

#include <algorithm>
#include <functional>

namespace engine {

namespace {

constexpr int PAGE_WIDTH = 1024;
constexpr int MIN_PAGE_HEIGHT = 256;
constexpr int MAX_PAGE_HEIGHT = 2048;
constexpr int SHELF_HEIGHT_STEP = 8;
// The empty space beside each character, in pixels. Without it, a scaled text would show parts of the
// neighbouring characters.
constexpr int GAP_PIXELS = 1;

}  // namespace

GlyphAtlas& GlyphAtlas::shared() {
    static GlyphAtlas atlas;
    return atlas;
}

std::size_t GlyphAtlas::Hash::operator()(const Key& key) const {
    const std::uint64_t bits = std::uint64_t(key.character) << 32 | std::uint64_t(key.size) << 8 |
                               std::uint64_t(key.shift) << 1 | std::uint64_t(key.italic);
    return std::hash<std::uint64_t>()((bits ^ reinterpret_cast<std::uintptr_t>(key.font)) *
                                      0x9E3779B97F4A7C15);
}

const GlyphAtlas::Glyph& GlyphAtlas::glyphFor(const Key& key) {
    if (const auto found = glyphs.find(key); found != glyphs.end())
        return found->second;
    const GlyphBitmap bitmap =
        key.font->draw(key.character, key.size / STEPS_PER_PIXEL, key.shift / STEPS_PER_PIXEL, key.italic);
    // A character without a picture, such as a space, is stored too, so that it is not drawn
    // again. addPicture() can empty the map, so the entry is added afterwards.
    const Rect region = bitmap.picture.isEmpty() ? Rect{} : addPicture(bitmap.picture);
    return glyphs[key] = {region, {double(bitmap.left), double(bitmap.top)}, bitmap.isColoured};
}

Rect GlyphAtlas::addPicture(const Picture& picture) {
    // The gap is added before rounding up to a multiple of 8: 15 becomes 16, and 16 becomes 24.
    const int height =
        (picture.height + GAP_PIXELS + SHELF_HEIGHT_STEP - 1) / SHELF_HEIGHT_STEP * SHELF_HEIGHT_STEP;
    const int width = picture.width + GAP_PIXELS;
    if (!shelves.contains(height) || shelves[height].usedWidth + width > PAGE_WIDTH) {
        if (usedHeight + height > MAX_PAGE_HEIGHT)
            startNewPage();
        while (usedHeight + height > page->height())
            enlargePage();
        // The new shelf takes the place of a full one of the same height, whose pictures stay on
        // the page.
        shelves[height] = {usedHeight, 0};
        usedHeight += height;
    }
    Shelf& shelf = shelves[height];
    page->writePart(shelf.usedWidth, shelf.top, picture);
    const Rect region{double(shelf.usedWidth), double(shelf.top), double(picture.width),
                      double(picture.height)};
    shelf.usedWidth += width;
    return region;
}

// With the same width, all pixels keep their row and column, so stored regions stay valid. The
// texture object changes, but the edition does not.
void GlyphAtlas::enlargePage() {
    const Picture& old = page->pixels();
    Picture taller(old.width, old.height * 2);
    std::ranges::copy(old.pixels, taller.pixels.begin());
    replacePage(std::move(taller));
}

void GlyphAtlas::startNewPage() {
    glyphs.clear();
    shelves.clear();
    usedHeight = 0;
    ++edition_;
    replacePage(Picture(PAGE_WIDTH, MIN_PAGE_HEIGHT));
}

void GlyphAtlas::replacePage(Picture pixels) {
    page = make<TexturePage>(std::move(pixels));
    texture_ = make<Texture>(page);
}

}  // namespace engine
