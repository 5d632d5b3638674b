#include "engine/text/GlyphAtlas.h"

#include <functional>

namespace engine {

namespace {

constexpr int FIRST_SIDE = 512;
constexpr int LAST_SIDE = 2048;
// Neighbours must not shine through when a text is stretched.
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
    Rect region;
    if (!bitmap.picture.isEmpty() && !place(bitmap.picture, region)) {
        renew();
        place(bitmap.picture, region);
    }
    return glyphs[key] = {region, {double(bitmap.left), double(bitmap.top)}, bitmap.coloured};
}

bool GlyphAtlas::place(const Picture& picture, Rect& region) {
    if (column + picture.width + GAP > side) {
        row += rowHeight;
        column = rowHeight = 0;
    }
    if (picture.width + GAP > side || row + picture.height + GAP > side)
        return false;
    page->update(column, row, picture);
    region = {double(column), double(row), double(picture.width), double(picture.height)};
    column += picture.width + GAP;
    rowHeight = std::max(rowHeight, picture.height + GAP);
    return true;
}

void GlyphAtlas::renew() {
    side = side ? std::min(side * 2, LAST_SIDE) : FIRST_SIDE;
    const Rect whole{0, 0, double(side), double(side)};
    previous = ownTexture;
    page = make<TexturePage>(Picture(side, side));
    ownTexture = make<Texture>(page, whole, whole);
    glyphs.clear();
    ++editions;
    row = rowHeight = column = 0;
}

}  // namespace engine
