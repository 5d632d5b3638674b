#include "engine/text/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "engine/text/Characters.h"

namespace engine {

namespace {

// Factors of the font size. Chinese characters reach from 0.88 above the baseline to 0.12 below it. A line
// has a tenth of free space above and below them.
constexpr double LINE_HEIGHT = 1.2;
constexpr double ASCENT = 0.98;
// The distance between two tab stops, as a factor of the font size.
constexpr double TAB_STOP = 4;
// For rounding errors: a text must fit into the width that was measured for it.
constexpr double TOLERANCE = 0.01;

double lineHeight(double size) {
    return std::ceil(LINE_HEIGHT * size);
}

double ascent(double size) {
    return std::round(ASCENT * size);
}

bool isBlank(char32_t c) {
    return c == ' ' || c == '\t' || c == 0x3000;
}

// Returns true for emoji and for Chinese, Japanese and Korean characters. A line may be broken before and
// after them.
bool isWide(char32_t c) {
    return c >= 0x2E80 && !(c >= 0xFB00 && c < 0xFE30);
}

bool isUnseen(char32_t c) {
    return c < ' ' || c == 0x7F || (c >= 0x200B && c <= 0x200F) || c == 0xFEFF ||
           (c >= 0xFE00 && c <= 0xFE0F) || (c >= 0x1F3FB && c <= 0x1F3FF) || c >= 0xE0000;
}

bool isOneOf(char32_t c, std::u32string_view set) {
    return set.find(c) != set.npos;
}

bool startsNoLine(char32_t c) {
    return isOneOf(c, U"，。、；：？！…—·）》〉」』】〕”’％°,.;:?!)]}%");
}

bool endsNoLine(char32_t c) {
    return isOneOf(c, U"（《〈「『【〔“‘￥([{$#");
}

bool mayBreakBetween(char32_t before, char32_t after) {
    if (isBlank(after) || startsNoLine(after) || endsNoLine(before))
        return false;
    return isBlank(before) || isWide(before) || isWide(after);
}

}  // namespace

TextLayout::TextLayout(std::vector<TextPiece> pieces, const TextFormat& format, double wrapWidth)
    : painted(BitmapFont::find(format.font)),
      styled(std::move(pieces)),
      leading(format.leading),
      emptyLine(format.size),
      italic(format.italic) {
    if (styled.size() > UINT16_MAX)
        styled.resize(UINT16_MAX);
    measure();
    breakLines(wrapWidth);
    align(format.align);
}

void TextLayout::measure() {
    std::size_t length = 0;
    for (const TextPiece& look : styled)
        length += look.text.size();
    placed.reserve(length);
    std::size_t before = 0;
    for (std::size_t piece = 0; piece < styled.size(); ++piece) {
        const TextPiece& look = styled[piece];
        const Font& font = Font::find(look.bold);
        for (std::size_t position = 0; position < look.text.size();) {
            Glyph glyph{.byte = static_cast<std::uint32_t>(before + position),
                        .piece = static_cast<std::uint16_t>(piece)};
            glyph.character = readCodePoint(look.text, position);
            glyph.letter = painted ? painted->letter(glyph.character) : nullptr;
            if (glyph.letter) {
                glyph.advance = glyph.letter->advance * look.size / painted->size();
            } else if (!isUnseen(glyph.character)) {
                glyph.font = &font.with(glyph.character);
                glyph.advance = glyph.font->advance(glyph.character) * look.size;
            }
            placed.push_back(glyph);
        }
        before += look.text.size();
    }
}

void TextLayout::breakLines(double wrapWidth) {
    std::size_t first = 0;
    std::size_t mayBreak = 0;
    double x = 0;
    const auto beginLine = [&](std::size_t at) {
        first = mayBreak = at;
        x = 0;
    };
    for (std::size_t i = 0; i < placed.size(); ++i) {
        Glyph& glyph = placed[i];
        if (glyph.character == '\t') {
            const double stop = TAB_STOP * styled[glyph.piece].size;
            glyph.advance = (std::floor(x / stop) + 1) * stop - x;
        }
        if (mayBreak < i && mayBreakBetween(placed[i - 1].character, glyph.character))
            mayBreak = i;
        const bool isFull = wrapWidth > 0 && x + glyph.advance > wrapWidth + TOLERANCE;
        if (isFull && i > first && glyph.advance > 0 && !isBlank(glyph.character)) {
            const std::size_t next = mayBreak > first ? mayBreak : i;
            finishLine(first, next, false);
            beginLine(next);
            i = next - 1;
            continue;
        }
        glyph.x = x;
        x += glyph.advance;
        if (glyph.character == '\n') {
            finishLine(first, i, true);
            beginLine(i + 1);
        }
    }
    finishLine(first, placed.size(), true);
}

void TextLayout::finishLine(std::size_t first, std::size_t last, bool ended) {
    double above = 0;
    double below = 0;
    const auto include = [&](double fontSize) {
        above = std::max(above, ascent(fontSize));
        below = std::max(below, lineHeight(fontSize) - ascent(fontSize));
    };
    for (std::size_t i = first; i < last; ++i)
        include(styled[placed[i].piece].size);
    if (first == last)
        include(first < placed.size() ? styled[placed[first].piece].size : emptyLine);

    // Spaces at the end of a full line don't count for its width.
    std::size_t end = last;
    while (!ended && end > first && isBlank(placed[end - 1].character))
        --end;
    const double width = end > first ? placed[end - 1].x + placed[end - 1].advance : 0;
    const double top = rows.empty() ? 0 : rows.back().top + rows.back().height + leading;
    rows.push_back({first, last, top, top + above, above + below, width, ended});
    size = {std::max(size.x, width), top + above + below};
}

void TextLayout::align(Align align) {
    if (align == Align::Left)
        return;
    for (const Line& line : rows) {
        const double room = size.x - line.width;
        const double shift = align == Align::Centre ? room / 2 : room;
        for (std::size_t i = line.firstGlyph; i < line.lastGlyph; ++i)
            placed[i].x += shift;
    }
}

const TextPiece* TextLayout::pieceAt(Point point) const {
    for (const Line& line : rows) {
        if (point.y < line.top || point.y >= line.top + line.height)
            continue;
        for (std::size_t i = line.firstGlyph; i < line.lastGlyph; ++i)
            if (point.x >= placed[i].x && point.x < placed[i].x + placed[i].advance)
                return &styled[placed[i].piece];
    }
    return nullptr;
}

std::size_t TextLayout::endOf(const Line& line) const {
    return line.lastGlyph < placed.size() ? placed[line.lastGlyph].byte : SIZE_MAX;
}

Rect TextLayout::caretAt(std::size_t byte) const {
    for (const Line& line : rows) {
        double x = 0;
        for (std::size_t i = line.firstGlyph; i < line.lastGlyph; ++i) {
            if (placed[i].byte >= byte)
                return {placed[i].x, line.top, 0, line.height};
            x = placed[i].x + placed[i].advance;
        }
        if (line.isEnded && byte <= endOf(line))
            return {x, line.top, 0, line.height};
    }
    return {};
}

std::size_t TextLayout::byteAt(Point point) const {
    const Line* line = &rows.front();
    for (const Line& lower : rows)
        if (point.y >= lower.top)
            line = &lower;
    for (std::size_t i = line->firstGlyph; i < line->lastGlyph; ++i)
        if (point.x < placed[i].x + placed[i].advance / 2)
            return placed[i].byte;
    return endOf(*line);
}

}  // namespace engine
