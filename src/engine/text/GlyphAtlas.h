// The characters that texts have shown at one size or another, together on one page of the GPU.
#pragma once

#include <unordered_map>

#include "engine/render/Texture.h"
#include "engine/render/TexturePage.h"
#include "engine/text/Font.h"

namespace engine {

class GlyphAtlas {
public:
    struct Glyph {
        Rect region;
        /// From the pen on the baseline to the upper left corner, in pixels.
        Point offset;
        bool coloured = false;
    };
    struct Key {
        const Font* font;
        char32_t character;
        /// In quarters of a pixel.
        std::uint16_t size;
        std::uint8_t shift;
        bool italic;
        bool operator==(const Key&) const = default;
    };
    static constexpr double STEPS = 4;

    static GlyphAtlas& shared();

    /// Draws what is not there yet. The page grows as long as it can; then a new edition begins, which fills
    /// with what is still in use, and regions found before are void.
    const Glyph& find(const Key& key);
    const Texture& texture() const { return *ownTexture; }
    unsigned edition() const { return editions; }

private:
    GlyphAtlas() { renew(); }

    struct Hash {
        std::size_t operator()(const Key& key) const;
    };
    /// Shelf packing: glyphs of about the same height share a row.
    struct Shelf {
        int top = 0;
        int used = 0;
    };

    Rect place(const Picture& picture);
    void grow();
    void renew();
    void usePage(Picture pixels);

    Ref<TexturePage> page;
    Ref<Texture> ownTexture;
    std::unordered_map<Key, Glyph, Hash> glyphs;
    std::unordered_map<int, Shelf> shelves;
    int bottom = 0;
    unsigned editions = 0;
};

}  // namespace engine
