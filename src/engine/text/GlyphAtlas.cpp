#include "engine/text/GlyphAtlas.h"

#include <functional>

namespace engine {

namespace {

constexpr int WIDTH = 1024;
constexpr int FIRST_HEIGHT = 256;
constexpr int LAST_HEIGHT = 2048;
constexpr int SHELF_STEP = 8;
// The empty space beside each character, in pixels. Without it, a scaled text would show parts of the
// neighbouring characters.
constexpr int GAP = 1;

}  // namespace

GlyphAtlas& GlyphAtlas::shared() {
    static GlyphAtlas atlas;
    return atlas;
}

std::size_t GlyphAtlas::Hash::operator()(const Key& key) const {
    const std::uint64_t look = std::uint64_t(key.character) << 32 | std::uint64_t(key.size) << 8 |
                               std::uint64_t(key.shift) << 1 | std::uint64_t(key.italic);
    return std::hash<std::uint64_t>()((look ^ reinterpret_cast<std::uintptr_t>(key.font)) *
                                      0x9E3779B97F4A7C15);
}

const GlyphAtlas::Glyph& GlyphAtlas::find(const Key& key) {
    if (const auto known = glyphs.find(key); known != glyphs.end())
        return known->second;
    const GlyphBitmap bitmap = key.font->draw(key.character, key.size / STEPS, key.shift / STEPS, key.italic);
    const Rect region = bitmap.picture.isEmpty() ? Rect{} : place(bitmap.picture);
    return glyphs[key] = {region, {double(bitmap.left), double(bitmap.top)}, bitmap.coloured};
}

Rect GlyphAtlas::place(const Picture& picture) {
    const int height = (picture.height + GAP + SHELF_STEP - 1) / SHELF_STEP * SHELF_STEP;
    const int width = picture.width + GAP;
    if (!shelves.contains(height) || shelves[height].used + width > WIDTH) {
        if (bottom + height > LAST_HEIGHT)
            renew();
        while (bottom + height > page->height())
            grow();
        shelves[height] = {bottom, 0};
        bottom += height;
    }
    Shelf& shelf = shelves[height];
    page->update(shelf.used, shelf.top, picture);
    const Rect region{double(shelf.used), double(shelf.top), double(picture.width), double(picture.height)};
    shelf.used += width;
    return region;
}

void GlyphAtlas::grow() {
    Picture taller = page->pixels();
    taller.height *= 2;
    taller.pixels.resize(taller.pixels.size() * 2);
    usePage(std::move(taller));
}

void GlyphAtlas::renew() {
    glyphs.clear();
    shelves.clear();
    bottom = 0;
    ++editions;
    usePage(Picture(WIDTH, FIRST_HEIGHT));
}

void GlyphAtlas::usePage(Picture pixels) {
    page = make<TexturePage>(std::move(pixels));
    ownTexture = make<Texture>(page);
}

}  // namespace engine
