// Where every character of a text stands.
#pragma once

#include "engine/text/BitmapFont.h"
#include "engine/text/Font.h"
#include "engine/text/Markup.h"

namespace engine {

/// Lines are aligned with each other; whoever places the text aligns it as a whole.
class TextLayout {
public:
    struct Glyph {
        char32_t character = 0;
        /// Where this character begins in the text, in bytes; markup aside.
        std::uint32_t byte = 0;
        std::uint16_t piece = 0;
        /// Null for what cannot be seen.
        const Font* font = nullptr;
        /// Its picture, where the text uses a bitmap font that has one.
        const BitmapFont::Letter* letter = nullptr;
        /// The pen on the baseline, and how far it moves.
        double x = 0;
        double advance = 0;
    };

    struct Line {
        std::size_t firstGlyph;
        std::size_t lastGlyph;
        double top;
        double baseline;
        double height;
        double width;
        /// The text ended this line, not the width.
        bool isEnded;
    };

    TextLayout(std::vector<TextPiece> pieces, const TextFormat& format, double wrapWidth);

    double width() const { return size.x; }
    double height() const { return size.y; }
    const std::vector<TextPiece>& pieces() const { return styled; }
    const std::vector<Glyph>& glyphs() const { return placed; }
    const std::vector<Line>& lines() const { return rows; }
    bool isItalic() const { return italic; }
    const BitmapFont* bitmapFont() const { return painted.get(); }

    /// The piece below a point, or null.
    const TextPiece* pieceAt(Point point) const;
    /// Where a caret stands before the character that begins at a byte of the text; it has no width.
    Rect caretAt(std::size_t byte) const;
    /// The character whose beginning, or whose end, lies nearest to a point.
    std::size_t byteAt(Point point) const;

private:
    std::size_t endOf(const Line& line) const;
    void measure();
    void breakLines(double wrapWidth);
    void finishLine(std::size_t first, std::size_t last, bool ended);
    void align(Align align);

    Ref<const BitmapFont> painted;
    std::vector<TextPiece> styled;
    std::vector<Glyph> placed;
    std::vector<Line> rows;
    Point size;
    double leading;
    double emptyLine;
    bool italic;
};

}  // namespace engine
