// Divides a text into lines, and calculates the position of each character.
#pragma once

#include "engine/text/BitmapFont.h"
#include "engine/text/Font.h"
#include "engine/text/Markup.h"

namespace engine {

/// Lines are aligned only with each other, within the width of the longest line. To align the text with
/// something else, place the whole text.
class TextLayout {
public:
    struct Glyph {
        char32_t character = 0;
        /// The position of the character in the text without its markup, in bytes.
        std::uint32_t bytePosition = 0;
        /// The index of the TextPiece to which the character belongs.
        std::uint16_t pieceIndex = 0;
        /// The font that contains the character. Null if the character is invisible, or if it comes from a
        /// bitmap font.
        const Font* font = nullptr;
        /// The character in the bitmap font. Null if the text has no bitmap font, or if that font does not
        /// contain the character.
        const BitmapFont::Glyph* bitmapGlyph = nullptr;
        double x = 0;
        /// The distance from this character to the next one.
        double advance = 0;
    };

    struct Line {
        /// The line contains all glyphs from `firstGlyph` up to, but not including, `endGlyph`.
        std::size_t firstGlyph;
        std::size_t endGlyph;
        double top;
        double baseline;
        double height;
        double width;
        /// True if the line ends with a line break or with the text. False if the next word did not fit.
        bool isParagraphEnd;
    };

    TextLayout(std::vector<TextPiece> pieces, const TextFormat& format, double wrapWidth);

    double width() const { return size.x; }
    double height() const { return size.y; }
    const std::vector<TextPiece>& pieces() const { return pieces_; }
    const std::vector<Glyph>& glyphs() const { return glyphs_; }
    const std::vector<Line>& lines() const { return lines_; }
    bool isItalic() const { return isItalic_; }
    const BitmapFont* bitmapFont() const { return bitmapFont_.get(); }

    /// Returns the piece at this point, or null.
    const TextPiece* pieceAt(Point point) const;
    /// Returns the position and height of a caret before the character that begins at this byte. The width is
    /// 0.
    Rect caretAt(std::size_t bytePosition) const;
    /// Returns the position in the text, in bytes, that is nearest to this point. Returns SIZE_MAX for the
    /// end of the text.
    std::size_t byteAt(Point point) const;

private:
    std::size_t endByteOf(const Line& line) const;
    void measureGlyphs();
    void breakLines(double wrapWidth);
    void finishLine(std::size_t firstGlyph, std::size_t endGlyph, bool isParagraphEnd);
    void alignLines(Align align);

    Ref<const BitmapFont> bitmapFont_;
    std::vector<TextPiece> pieces_;
    std::vector<Glyph> glyphs_;
    std::vector<Line> lines_;
    Point size;
    double leading;
    double emptyLineFontSize;
    bool isItalic_;
};

}  // namespace engine
