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

    /// Draws what is not there yet. A full page is replaced by a new edition, larger if it can be, which
    /// fills with what is still in use: regions found before hold for the old one.
    const Glyph& find(const Key& key);
    const Texture& texture() const { return *ownTexture; }
    unsigned edition() const { return editions; }

private:
    GlyphAtlas() { renew(); }

    struct Hash {
        std::size_t operator()(const Key& key) const;
    };

    bool place(const Picture& picture, Rect& region);
    void renew();

    Ref<TexturePage> page;
    Ref<Texture> ownTexture;
    // What was handed to the painter in this frame may still have to be drawn.
    Ref<Texture> previous;
    std::unordered_map<Key, Glyph, Hash> glyphs;
    int side = 0;
    int row = 0;
    int rowHeight = 0;
    int column = 0;
    unsigned editions = 0;
};

}  // namespace engine
