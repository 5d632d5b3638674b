// A texture page with the pictures of the characters that were shown so far. A character has several pictures
// if it was shown in several fonts, sizes or styles.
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
        /// Where the picture is drawn, in pixels: how far to the right of the character's start, and how far
        /// below the baseline (a negative number if it begins above).
        Point offset;
        /// True for an emoji, which has colours of its own and must not be tinted.
        bool isColoured = false;
    };
    struct Key {
        const Font* font;
        char32_t character;
        /// The font size, in quarters of a pixel.
        std::uint16_t size;
        /// How far the character is moved to the right, in quarters of a pixel.
        std::uint8_t shift;
        bool italic;
        bool operator==(const Key&) const = default;
    };
    static constexpr double STEPS_PER_PIXEL = 4;

    static GlyphAtlas& shared();

    /// Returns a character, and draws it first if it is new. If the page is full, it is emptied and edition()
    /// changes. Then all glyphs that were returned before are invalid.
    const Glyph& glyphFor(const Key& key);
    const Texture& texture() const { return *texture_; }
    /// A number that changes each time the page is emptied.
    unsigned edition() const { return edition_; }

private:
    GlyphAtlas() { startNewPage(); }

    struct Hash {
        std::size_t operator()(const Key& key) const;
    };
    /// A row of the page. It contains characters of about the same height.
    struct Shelf {
        int top = 0;
        int usedWidth = 0;
    };

    Rect addPicture(const Picture& picture);
    void enlargePage();
    void startNewPage();
    void replacePage(Picture pixels);

    Ref<TexturePage> page;
    Ref<Texture> texture_;
    std::unordered_map<Key, Glyph, Hash> glyphs;
    std::unordered_map<int, Shelf> shelves;
    int usedHeight = 0;
    unsigned edition_ = 0;
};

}  // namespace engine
