// A font file. The class measures characters, and draws them at any size.
#pragma once

#include <memory>
#include <string>

#include "engine/render/Picture.h"

namespace engine {

struct GlyphBitmap {
    Picture picture;
    /// Where the picture is drawn, in pixels: how far to the right of the character's start, and how far
    /// below the baseline (a negative number if it begins above).
    int left = 0;
    int top = 0;
    /// True for an emoji, which has colours of its own and must not be tinted.
    bool isColoured = false;
};

class Font {
public:
    /// Returns a font of the system that contains Chinese characters. If there is none, most characters are
    /// invisible, but still have a width.
    static const Font& systemFont(bool bold);

    /// `fallback` is used for characters that this font does not contain. With `isArtificialBold`, all lines
    /// of the characters are drawn thicker than in the file.
    Font(const std::string& file, const Font* fallback, bool isArtificialBold = false);
    ~Font();

    /// Returns this font, or the fallback if only the fallback contains the character.
    const Font& fontFor(char32_t character) const;
    /// The distance from this character to the next one, at font size 1.
    double advanceWidth(char32_t character) const;
    /// `pixels` is the font size in pixels. `shift` moves the character to the right, by less than a pixel.
    GlyphBitmap draw(char32_t character, double pixels, double shift, bool italic) const;

private:
    struct Face;

    GlyphBitmap drawOutline(unsigned glyph, double pixels, double shift, bool italic) const;
    GlyphBitmap drawPicture(unsigned glyph, double pixels) const;

    std::unique_ptr<Face> face;
    const Font* fallback;
    bool isArtificialBold;
};

}  // namespace engine
