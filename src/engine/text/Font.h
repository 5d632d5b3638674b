// A font file: how wide its characters are, and what they look like at a size.
#pragma once

#include <memory>
#include <string>

#include "engine/render/Picture.h"

namespace engine {

struct GlyphBitmap {
    Picture picture;
    /// From the pen on the baseline to the upper left pixel.
    int left = 0;
    int top = 0;
    /// An emoji keeps its own colours.
    bool coloured = false;
};

class Font {
public:
    /// One of the system's that knows Chinese. Never fails: where none is installed, texts are empty boxes.
    static const Font& find(bool bold);

    /// Synthetic bold, from a regular font file.
    Font(const std::string& file, const Font* fallback, bool heavy = false);
    ~Font();

    /// This font, or its fallback for a character that it lacks.
    const Font& with(char32_t character) const;
    /// For a size of 1.
    double advance(char32_t character) const;
    /// `pixels` is the size; `shift` moves the picture to the right by a part of a pixel.
    GlyphBitmap draw(char32_t character, double pixels, double shift, bool italic) const;

private:
    struct Face;

    GlyphBitmap drawOutline(unsigned glyph, double pixels, double shift, bool italic) const;
    GlyphBitmap drawPicture(unsigned glyph, double pixels) const;

    std::unique_ptr<Face> face;
    const Font* fallback;
    bool heavy;
};

}  // namespace engine
