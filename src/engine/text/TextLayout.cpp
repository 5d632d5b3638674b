/*
 * Turns the pieces of a text into glyphs and lines with positions, all in the constructor;
 * afterwards the layout only answers questions. measureGlyphs() must run first, because
 * breakLines() needs the advances to give glyphs their x and to cut the lines, and alignLines()
 * needs the width of the widest finished line. Byte positions count through the joined texts of
 * all pieces. Even an empty text has one line, and the last line ends a paragraph; byteAt() and
 * caretAt() depend on this.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "engine/text/Characters.h"

namespace engine {

namespace {

// The height of a line, and the height of its part above the baseline, as factors of the font size.
constexpr double LINE_HEIGHT_FACTOR = 1.2;
constexpr double ASCENT_FACTOR = 0.98;
// The distance between two tab stops, as a factor of the font size.
constexpr double TAB_STOP_FACTOR = 4;
// For rounding errors: a text must fit into the width that was measured for it.
constexpr double WIDTH_TOLERANCE = 0.01;

double lineHeight(double size) {
    return std::ceil(LINE_HEIGHT_FACTOR * size);
}

double ascent(double size) {
    return std::round(ASCENT_FACTOR * size);
}

bool isBlank(char32_t c) {
    return c == ' ' || c == '\t' || c == 0x3000;
}

// Returns true for most emoji, and for Chinese, Japanese and Korean characters. A line may be broken before
// and after them.
bool isWide(char32_t c) {
    return c >= 0x2E80 && !(c >= 0xFB00 && c < 0xFE30);
}

bool hasNoPicture(char32_t c) {
    // Unless the bitmap font has them, such characters get no font and so are not drawn; an emoji
    // with a skin tone appears without the tone.
    return c < ' ' || c == 0x7F || (c >= 0x200B && c <= 0x200F) || c == 0xFEFF ||
           (c >= 0xFE00 && c <= 0xFE0F) || (c >= 0x1F3FB && c <= 0x1F3FF) || c >= 0xE0000;
}

bool isOneOf(char32_t c, std::u32string_view set) {
    return set.find(c) != set.npos;
}

bool cannotStartLine(char32_t c) {
    return isOneOf(c, U"，。、；：？！…—·）》〉」』】〕”’％°,.;:?!)]}%");
}

bool cannotEndLine(char32_t c) {
    return isOneOf(c, U"（《〈「『【〔“‘￥([{$#");
}

bool canBreakBetween(char32_t left, char32_t right) {
    // Blanks stay at the end of the old line: in "ab cd" a break is possible before c but not
    // before the blank.
    if (isBlank(right) || cannotStartLine(right) || cannotEndLine(left))
        return false;
    return isBlank(left) || isWide(left) || isWide(right);
}

}  // namespace

TextLayout::TextLayout(std::vector<TextPiece> pieces, const TextFormat& format, double wrapWidth)
    : bitmapFont_(BitmapFont::find(format.font)),
      pieces_(std::move(pieces)),
      leading(format.leading),
      emptyLineFontSize(format.size),
      isItalic_(format.italic) {
    // Glyph::pieceIndex has 16 bits, so further pieces are dropped.
    if (pieces_.size() > UINT16_MAX)
        pieces_.resize(UINT16_MAX);
    measureGlyphs();
    breakLines(wrapWidth);
    alignLines(format.align);
}

void TextLayout::measureGlyphs() {
    std::size_t length = 0;
    for (const TextPiece& textPiece : pieces_)
        length += textPiece.text.size();
    glyphs_.reserve(length);
    std::size_t pieceStart = 0;
    for (std::size_t pieceIndex = 0; pieceIndex < pieces_.size(); ++pieceIndex) {
        const TextPiece& textPiece = pieces_[pieceIndex];
        const Font& font = Font::systemFont(textPiece.bold);
        for (std::size_t position = 0; position < textPiece.text.size();) {
            Glyph glyph{.bytePosition = static_cast<std::uint32_t>(pieceStart + position),
                        .pieceIndex = static_cast<std::uint16_t>(pieceIndex)};
            glyph.character = readCodePoint(textPiece.text, position);
            // A carriage return alone also ends a line: some text fields write line breaks in this way.
            if (glyph.character == '\r' && textPiece.text[position] != '\n')
                glyph.character = '\n';
            glyph.bitmapGlyph = bitmapFont_ ? bitmapFont_->glyphFor(glyph.character) : nullptr;
            if (glyph.bitmapGlyph) {
                glyph.advance = glyph.bitmapGlyph->advance * textPiece.size / bitmapFont_->size();
            } else if (!hasNoPicture(glyph.character)) {
                glyph.font = &font.fontFor(glyph.character);
                glyph.advance = glyph.font->advanceWidth(glyph.character) * textPiece.size;
            }
            glyphs_.push_back(glyph);
        }
        pieceStart += textPiece.text.size();
    }
}

void TextLayout::breakLines(double wrapWidth) {
    std::size_t lineStart = 0;
    std::size_t breakPosition = 0;
    double x = 0;
    const auto beginLine = [&](std::size_t start) {
        lineStart = breakPosition = start;
        x = 0;
    };
    for (std::size_t i = 0; i < glyphs_.size(); ++i) {
        Glyph& glyph = glyphs_[i];
        if (glyph.character == '\t') {
            // Measured here because it depends on x. At size 20 the stops are 80 apart: from x =
            // 100 the tab reaches 160, and from exactly 80 also 160, so it is never empty.
            const double stop = TAB_STOP_FACTOR * pieces_[glyph.pieceIndex].size;
            glyph.advance = (std::floor(x / stop) + 1) * stop - x;
        }
        if (breakPosition < i && canBreakBetween(glyphs_[i - 1].character, glyph.character))
            breakPosition = i;
        const bool isFull = wrapWidth > 0 && x + glyph.advance > wrapWidth + WIDTH_TOLERANCE;
        // Blanks may hang over the edge. The check i > lineStart keeps at least one glyph in a
        // wrapped line, so a very narrow width can't loop forever.
        if (isFull && i > lineStart && glyph.advance > 0 && !isBlank(glyph.character)) {
            // With advances of 10 and a width of 35, "ab cd" is full at c: the line ends after the
            // blank, and c is placed again at x = 0. A word without a break before it is cut at i.
            const std::size_t next = breakPosition > lineStart ? breakPosition : i;
            finishLine(lineStart, next, false);
            beginLine(next);
            i = next - 1;
            continue;
        }
        glyph.x = x;
        x += glyph.advance;
        // The line break belongs to no line, so a text that ends with one gets an empty last line.
        if (glyph.character == '\n') {
            finishLine(lineStart, i, true);
            beginLine(i + 1);
        }
    }
    finishLine(lineStart, glyphs_.size(), true);
}

void TextLayout::finishLine(std::size_t firstGlyph, std::size_t endGlyph, bool isParagraphEnd) {
    double maxAscent = 0;
    double maxDescent = 0;
    const auto includeFontSize = [&](double fontSize) {
        maxAscent = std::max(maxAscent, ascent(fontSize));
        maxDescent = std::max(maxDescent, lineHeight(fontSize) - ascent(fontSize));
    };
    for (std::size_t i = firstGlyph; i < endGlyph; ++i)
        includeFontSize(pieces_[glyphs_[i].pieceIndex].size);
    // An empty line is as high as its line break, or as the format's size at the end of the text.
    if (firstGlyph == endGlyph)
        includeFontSize(firstGlyph < glyphs_.size() ? pieces_[glyphs_[firstGlyph].pieceIndex].size
                                                    : emptyLineFontSize);

    // Spaces at the end of a full line don't count for its width.
    std::size_t visibleEnd = endGlyph;
    // Spaces before a line break or the end of the text do count, so a caret behind them lies
    // within the width.
    while (!isParagraphEnd && visibleEnd > firstGlyph && isBlank(glyphs_[visibleEnd - 1].character))
        --visibleEnd;
    const double width =
        visibleEnd > firstGlyph ? glyphs_[visibleEnd - 1].x + glyphs_[visibleEnd - 1].advance : 0;
    const double top = lines_.empty() ? 0 : lines_.back().top + lines_.back().height + leading;
    lines_.push_back(
        {firstGlyph, endGlyph, top, top + maxAscent, maxAscent + maxDescent, width, isParagraphEnd});
    size = {std::max(size.x, width), top + maxAscent + maxDescent};
}

void TextLayout::alignLines(Align align) {
    if (align == Align::Left)
        return;
    for (const Line& line : lines_) {
        // A line of 60 below one of 100 moves by 20 when centred and by 40 when right-aligned.
        const double freeWidth = size.x - line.width;
        const double shift = align == Align::Centre ? freeWidth / 2 : freeWidth;
        for (std::size_t i = line.firstGlyph; i < line.endGlyph; ++i)
            glyphs_[i].x += shift;
    }
}

const TextPiece* TextLayout::pieceAt(Point point) const {
    for (const Line& line : lines_) {
        if (point.y < line.top || point.y >= line.top + line.height)
            continue;
        for (std::size_t i = line.firstGlyph; i < line.endGlyph; ++i)
            if (point.x >= glyphs_[i].x && point.x < glyphs_[i].x + glyphs_[i].advance)
                return &pieces_[glyphs_[i].pieceIndex];
    }
    return nullptr;
}

std::size_t TextLayout::endByteOf(const Line& line) const {
    // The line break or the first glyph of the next line; for the last line SIZE_MAX, so that any
    // position lies before its end.
    return line.endGlyph < glyphs_.size() ? glyphs_[line.endGlyph].bytePosition : SIZE_MAX;
}

Rect TextLayout::caretAt(std::size_t bytePosition) const {
    for (const Line& line : lines_) {
        double x = 0;
        for (std::size_t i = line.firstGlyph; i < line.endGlyph; ++i) {
            if (glyphs_[i].bytePosition >= bytePosition)
                return {glyphs_[i].x, line.top, 0, line.height};
            x = glyphs_[i].x + glyphs_[i].advance;
        }
        // In "ab", line break, "cd", position 2 is the line break and stays behind b. Where a line
        // was wrapped, the position belongs to the next line's first glyph instead.
        if (line.isParagraphEnd && bytePosition <= endByteOf(line))
            return {x, line.top, 0, line.height};
    }
    return {};
}

std::size_t TextLayout::byteAt(Point point) const {
    const Line* line = &lines_.front();
    for (const Line& lower : lines_)
        if (point.y >= lower.top)
            line = &lower;
    // The left half of a glyph means the place before it: at x = 10 with an advance of 8, a point
    // at 13 goes before it and one at 15 behind it.
    for (std::size_t i = line->firstGlyph; i < line->endGlyph; ++i)
        if (point.x < glyphs_[i].x + glyphs_[i].advance / 2)
            return glyphs_[i].bytePosition;
    return endByteOf(*line);
}

}  // namespace engine
