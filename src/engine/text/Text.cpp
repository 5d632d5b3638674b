#include "engine/text/Text.h"

#include <cmath>

#include "engine/display/Painter.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextLayout.h"

namespace engine {

namespace {

const Ref<const TextFormat>& plainFormat() {
    static const Ref<const TextFormat> plain = format({});
    return plain;
}

Matrix pixelsOf(const Painter& painter) {
    const double resolution = painter.resolution();
    return Matrix{resolution, 0, 0, resolution, 0, 0} * painter.toStage();
}

// Draws a text with the pictures of a GlyphAtlas, which have exactly the size that the screen needs. If the
// text is not rotated, each character is moved to whole pixels, so that it is sharp. The whole text is
// collected before it is drawn, so that all its new characters are sent to the GPU together.
class Lettering {
public:
    Lettering(const Matrix& toPixels, double scale) : toPixels(toPixels), scale(scale) {
        const auto fits = [&](double factor) { return std::abs(factor / scale - 1) < 0.01; };
        isUpright = toPixels.b == 0 && toPixels.c == 0 && fits(toPixels.a) && fits(toPixels.d);
    }

    void write(const TextLayout& text) {
        marks.clear();
        painted = text.bitmapFont();
        for (const auto& line : text.lines()) {
            for (std::size_t first = line.firstGlyph, next = first; first < line.lastGlyph; first = next) {
                const std::uint16_t piece = text.glyphs()[first].piece;
                const TextPiece& look = text.pieces()[piece];
                for (; next < line.lastGlyph && text.glyphs()[next].piece == piece; ++next)
                    write(text.glyphs()[next], look, line.baseline, text.isItalic());
                const auto& last = text.glyphs()[next - 1];
                if (look.underline)
                    underline(text.glyphs()[first].x, last.x + last.advance, line.baseline, look);
            }
        }
    }

    void draw(Painter& painter) const {
        for (const Mark& mark : marks) {
            if (mark.kind == Mark::LINE)
                painter.fill(mark.target, mark.colour);
            else if (mark.kind == Mark::GLYPH)
                painter.image(GlyphAtlas::shared().texture(), mark.region, mark.target, mark.colour);
            else if (painted->picture())
                painter.image(*painted->picture(), mark.region, mark.target, mark.colour);
        }
    }

private:
    static constexpr double LARGEST = 400;

    struct Mark {
        enum Kind { GLYPH, PAINTED, LINE } kind;
        Rect region;
        Rect target;
        Colour colour;
    };

    void write(const TextLayout::Glyph& glyph, const TextPiece& look, double baseline, bool italic) {
        if (glyph.letter)
            paint(*glyph.letter, {glyph.x, baseline}, look);
        if (!glyph.font)
            return;
        const double pixels = std::clamp(look.size * scale, 1.0, LARGEST);
        GlyphAtlas::Key key{glyph.font, glyph.character,
                            static_cast<std::uint16_t>(std::lround(pixels * GlyphAtlas::STEPS)), 0, italic};
        Point pen{glyph.x, baseline};
        if (isUpright)
            pen = onGrid(pen, glyph.advance < look.size * 0.9 ? &key.shift : nullptr);
        const GlyphAtlas::Glyph& drawn = GlyphAtlas::shared().find(key);
        const double pixel = isUpright ? 1 / scale : look.size / (key.size / GlyphAtlas::STEPS);
        if (!drawn.region.isEmpty())
            marks.push_back({Mark::GLYPH,
                             drawn.region,
                             {pen.x + drawn.offset.x * pixel, pen.y + drawn.offset.y * pixel,
                              drawn.region.width * pixel, drawn.region.height * pixel},
                             drawn.coloured ? 0xFFFFFF : look.colour});
    }

    void paint(const BitmapFont::Letter& letter, Point pen, const TextPiece& look) {
        const double shrink = look.size / painted->size();
        const Rect target{pen.x + letter.offset.x * shrink,
                          pen.y + (letter.offset.y - painted->baseline()) * shrink,
                          letter.region.width * shrink, letter.region.height * shrink};
        marks.push_back({Mark::PAINTED, letter.region, target, look.colour});
    }

    void underline(double left, double right, double baseline, const TextPiece& look) {
        Point start{left, baseline + look.size * 0.1};
        double thickness = std::max(look.size / 16, 1 / scale);
        if (isUpright) {
            start = onGrid(start, nullptr);
            thickness = std::round(thickness * scale) / scale;
        }
        marks.push_back({Mark::LINE, {}, {start.x, start.y, right - left, thickness}, look.colour});
    }

    // Rounds a position to whole pixels. Latin letters are so close together that this would be visible. For
    // them, the horizontal position is rounded to quarters of a pixel, and `shift` receives these quarters.
    Point onGrid(Point own, std::uint8_t* shift) const {
        const Point pixel = toPixels * own;
        double x = std::round(pixel.x);
        if (shift) {
            const double steps = std::round(pixel.x * GlyphAtlas::STEPS);
            x = std::floor(steps / GlyphAtlas::STEPS);
            *shift = static_cast<std::uint8_t>(steps - x * GlyphAtlas::STEPS);
        }
        return {(x - toPixels.tx) / toPixels.a, (std::round(pixel.y) - toPixels.ty) / toPixels.d};
    }

    const Matrix toPixels;
    const double scale;
    bool isUpright;
    const BitmapFont* painted = nullptr;
    std::vector<Mark> marks;
};

}  // namespace

Text::Text(std::string_view text, Ref<const TextFormat> format) : content(text), look(std::move(format)) {
    if (!look)
        look = plainFormat();
}

Text::~Text() = default;

void Text::setText(std::string_view text) {
    if (content == text)
        return;
    content = text;
    relayout();
}

void Text::setFormat(Ref<const TextFormat> format) {
    if (!format)
        format = plainFormat();
    if (look == format)
        return;
    look = std::move(format);
    relayout();
}

void Text::setMarkup(bool value) {
    if (std::exchange(markup, value) != value)
        relayout();
}

void Text::setWrapWidth(double width) {
    if (std::exchange(wrap, width) != width)
        relayout();
}

void Text::relayout() {
    laidOut.reset();
    requestDrawing();
}

const TextLayout& Text::layout() const {
    if (!laidOut) {
        std::vector<TextPiece> pieces;
        if (markup)
            pieces = readMarkup(content, *look);
        else
            pieces.push_back({content, look->size, look->colour, look->bold, look->underline, {}});
        laidOut = std::make_unique<TextLayout>(std::move(pieces), *look, wrap);
    }
    return *laidOut;
}

Rect Text::contentBounds() const {
    if (content.empty())
        return {};
    return {0, 0, layout().width(), layout().height()};
}

std::string Text::linkAt(Point own) const {
    const TextPiece* piece = layout().pieceAt(own);
    return piece ? piece->link : std::string();
}

// Returns the scale at which the characters are drawn. While a text grows or shrinks, only a few scales are
// used, because each new scale needs new pictures of all characters. When the scale no longer changes, the
// text is drawn exactly.
double Text::glyphScale(double scale) const {
    const double last = std::exchange(lastScale, scale);
    if (last == 0 || last == scale)
        return scale;
    const double step = std::exp2(std::ceil(std::log2(scale) * 2 - 0.01) / 2);
    if (step != scale)
        requestDrawing();
    return step;
}

void Text::render(Painter& painter) const {
    const Matrix toPixels = pixelsOf(painter);
    const double scale = std::hypot(toPixels.c, toPixels.d);
    // A text that is just beginning to grow can have the scale 0. Its characters can't be drawn then.
    if (scale == 0)
        return;
    Lettering letters(toPixels, glyphScale(scale));
    const unsigned edition = GlyphAtlas::shared().edition();
    letters.write(layout());
    // If the atlas was emptied meanwhile, the first characters are no longer in it. So collect all characters
    // again.
    if (edition != GlyphAtlas::shared().edition())
        letters.write(layout());
    letters.draw(painter);
}

}  // namespace engine
