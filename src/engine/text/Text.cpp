/*
 * Draws a string, either as it is or after its markup has been read into pieces. The layout is
 * built only when something asks for it, and kept until the text, format, markup setting or wrap
 * width changes. Drawing takes two passes: collectText() turns the layout into shapes and fetches
 * pictures from the shared atlas, then draw() sends the shapes to the painter. The passes must not
 * be mixed, because fetching a picture can empty the atlas and make regions collected earlier
 * useless.
 */
#include "engine/text/Text.h"

#include <cmath>

#include "engine/display/Painter.h"
#include "engine/text/GlyphAtlas.h"
#include "engine/text/TextLayout.h"

namespace engine {

namespace {

// Texts without a format of their own share this object, so setting null twice compares equal in
// setFormat() and keeps the layout.
const Ref<const TextFormat>& plainFormat() {
    static const Ref<const TextFormat> plain = format({});
    return plain;
}

Matrix matrixToPixels(const Painter& painter) {
    const double resolution = painter.resolution();
    return Matrix{resolution, 0, 0, resolution, 0, 0} * painter.matrixToStage();
}

// Draws a text. First collects all its characters and then draws them, so that new characters are sent to the
// GPU together.
class TextRenderer {
public:
    TextRenderer(const Matrix& toPixels, double scale) : toPixels(toPixels), scale(scale) {
        // Compares with the scale chosen for the glyphs. A rotated, mirrored or unevenly stretched
        // text is not upright, nor is one whose scale is being rounded by more than 1 percent.
        const auto fits = [&](double factor) { return std::abs(factor / scale - 1) < 0.01; };
        isUpright = toPixels.b == 0 && toPixels.c == 0 && fits(toPixels.a) && fits(toPixels.d);
    }

    void collectText(const TextLayout& text) {
        shapes.clear();
        bitmapFont = text.bitmapFont();
        for (const auto& line : text.lines()) {
            // Each round handles one run of glyphs of the same piece, so a wrapped piece gets one
            // underline per line. The inner loop accepts at least the glyph at first, so next - 1
            // is valid.
            for (std::size_t first = line.firstGlyph, next = first; first < line.endGlyph; first = next) {
                const std::uint16_t pieceIndex = text.glyphs()[first].pieceIndex;
                const TextPiece& textPiece = text.pieces()[pieceIndex];
                for (; next < line.endGlyph && text.glyphs()[next].pieceIndex == pieceIndex; ++next)
                    addGlyph(text.glyphs()[next], textPiece, line.baseline, text.isItalic());
                const auto& last = text.glyphs()[next - 1];
                if (textPiece.underline)
                    addUnderline(text.glyphs()[first].x, last.x + last.advance, line.baseline, textPiece);
            }
        }
    }

    // A BITMAP_GLYPH shape exists only if the layout had a bitmap font, so bitmapFont is not null
    // where it is used. If the font has no picture, such shapes are skipped.
    void draw(Painter& painter) const {
        for (const Shape& shape : shapes) {
            if (shape.kind == Shape::UNDERLINE)
                painter.fillRect(shape.target, shape.colour);
            else if (shape.kind == Shape::GLYPH)
                painter.drawImage(GlyphAtlas::shared().texture(), shape.region, shape.target, shape.colour);
            else if (bitmapFont->picture())
                painter.drawImage(*bitmapFont->picture(), shape.region, shape.target, shape.colour);
        }
    }

private:
    static constexpr double MAX_GLYPH_PIXELS = 400;

    struct Shape {
        enum Kind { GLYPH, BITMAP_GLYPH, UNDERLINE } kind;
        Rect region;
        Rect target;
        Colour colour;
    };

    void addGlyph(const TextLayout::Glyph& glyph, const TextPiece& textPiece, double baseline, bool italic) {
        if (glyph.bitmapGlyph)
            addBitmapGlyph(*glyph.bitmapGlyph, {glyph.x, baseline}, textPiece);
        if (!glyph.font)
            return;
        const double pixels = std::clamp(textPiece.size * scale, 1.0, MAX_GLYPH_PIXELS);
        GlyphAtlas::Key key{glyph.font, glyph.character,
                            static_cast<std::uint16_t>(std::lround(pixels * GlyphAtlas::STEPS_PER_PIXEL)), 0,
                            italic};
        Point pen{glyph.x, baseline};
        // Must happen before glyphFor(), because it can write key.shift, a part of the key. Wide
        // glyphs get whole pixels only: at size 20 the limit is an advance of 18.
        if (isUpright)
            pen = snapToPixels(pen, glyph.advance < textPiece.size * 0.9 ? &key.shift : nullptr);
        const GlyphAtlas::Glyph& atlasGlyph = GlyphAtlas::shared().glyphFor(key);
        const double unitsPerPixel =
            isUpright ? 1 / scale : textPiece.size / (key.size / GlyphAtlas::STEPS_PER_PIXEL);
        if (!atlasGlyph.region.isEmpty())
            shapes.push_back(
                {Shape::GLYPH,
                 atlasGlyph.region,
                 {pen.x + atlasGlyph.offset.x * unitsPerPixel, pen.y + atlasGlyph.offset.y * unitsPerPixel,
                  atlasGlyph.region.width * unitsPerPixel, atlasGlyph.region.height * unitsPerPixel},
                 atlasGlyph.isColoured ? 0xFFFFFF : textPiece.colour});
    }

    void addBitmapGlyph(const BitmapFont::Glyph& bitmapGlyph, Point pen, const TextPiece& textPiece) {
        // Offsets count from the top of the font's line, so its baseline is subtracted. With font
        // size 32, baseline 26 and piece size 24, an offset of 4 gives (4 - 26) * 0.75 = -16.5.
        const double factor = textPiece.size / bitmapFont->size();
        const Rect target{pen.x + bitmapGlyph.offset.x * factor,
                          pen.y + (bitmapGlyph.offset.y - bitmapFont->baseline()) * factor,
                          bitmapGlyph.region.width * factor, bitmapGlyph.region.height * factor};
        shapes.push_back({Shape::BITMAP_GLYPH, bitmapGlyph.region, target, textPiece.colour});
    }

    void addUnderline(double left, double right, double baseline, const TextPiece& textPiece) {
        Point start{left, baseline + textPiece.size * 0.1};
        // At least one pixel thick, so that rounding to whole pixels below can't make it 0. Size
        // 32 gives 2 units, size 8 at scale 1 gives 1 instead of 0.5.
        double thickness = std::max(textPiece.size / 16, 1 / scale);
        if (isUpright) {
            start = snapToPixels(start, nullptr);
            thickness = std::round(thickness * scale) / scale;
        }
        shapes.push_back(
            {Shape::UNDERLINE, {}, {start.x, start.y, right - left, thickness}, textPiece.colour});
    }

    // Rounds a position to whole pixels. For Latin letters, which are close together, this is not exact
    // enough: for them, `shift` is not null, and receives how many quarters of a pixel must be added
    // horizontally.
    Point snapToPixels(Point local, std::uint8_t* shift) const {
        const Point pixel = toPixels * local;
        double x = std::round(pixel.x);
        if (shift) {
            // The whole pixel is taken from the rounded steps, so the shift stays below a full
            // pixel. With 4 steps, 10.3 gives pixel 10 and shift 1, but 10.9 gives pixel 11 and
            // shift 0.
            const double steps = std::round(pixel.x * GlyphAtlas::STEPS_PER_PIXEL);
            x = std::floor(steps / GlyphAtlas::STEPS_PER_PIXEL);
            *shift = static_cast<std::uint8_t>(steps - x * GlyphAtlas::STEPS_PER_PIXEL);
        }
        // Undoes toPixels with a and d alone, which is valid only because the callers check
        // isUpright first.
        return {(x - toPixels.tx) / toPixels.a, (std::round(pixel.y) - toPixels.ty) / toPixels.d};
    }

    const Matrix toPixels;
    const double scale;
    bool isUpright;
    const BitmapFont* bitmapFont = nullptr;
    std::vector<Shape> shapes;
};

}  // namespace

Text::Text(std::string_view text, Ref<const TextFormat> format) : text_(text), format_(std::move(format)) {
    // From here on format_ is never null, which layout() relies on.
    if (!format_)
        format_ = plainFormat();
}

// Defined here, where TextLayout is complete: the unique_ptr in the header needs that to delete
// it.
Text::~Text() = default;

void Text::setText(std::string_view text) {
    if (text_ == text)
        return;
    text_ = text;
    discardLayout();
}

void Text::setFormat(Ref<const TextFormat> format) {
    if (!format)
        format = plainFormat();
    if (format_ == format)
        return;
    format_ = std::move(format);
    discardLayout();
}

void Text::setMarkup(bool value) {
    if (std::exchange(hasMarkup, value) != value)
        discardLayout();
}

void Text::setWrapWidth(double width) {
    if (std::exchange(wrapWidth_, width) != width)
        discardLayout();
}

void Text::discardLayout() {
    layout_.reset();
    requestDrawing();
}

const TextLayout& Text::layout() const {
    if (!layout_) {
        std::vector<TextPiece> pieces;
        if (hasMarkup)
            pieces = readMarkup(text_, *format_);
        else
            pieces.push_back({text_, format_->size, format_->colour, format_->bold, format_->underline, {}});
        layout_ = std::make_unique<TextLayout>(std::move(pieces), *format_, wrapWidth_);
    }
    return *layout_;
}

Rect Text::contentBounds() const {
    // Even an empty text has a layout with one line, whose height must not count here.
    if (text_.empty())
        return {};
    return {0, 0, layout().width(), layout().height()};
}

std::string Text::linkAt(Point local) const {
    const TextPiece* piece = layout().pieceAt(local);
    return piece ? piece->link : std::string();
}

// Returns the scale at which the characters are drawn. While a text grows or shrinks, only a few scales are
// used, because each new scale needs new pictures of all characters. When the scale no longer changes, the
// text is drawn exactly.
double Text::chooseGlyphScale(double scale) const {
    const double last = std::exchange(lastScale, scale);
    if (last == 0 || last == scale)
        return scale;
    // Rounds up to a power of the square root of 2, so that pictures are shrunk rather than
    // enlarged: 1.2 gives 1.41, 1.5 gives 2. Subtracting 0.01 keeps 2 with a tiny rounding error
    // at 2.
    const double roundedScale = std::exp2(std::ceil(std::log2(scale) * 2 - 0.01) / 2);
    if (roundedScale != scale)
        requestDrawing();
    return roundedScale;
}

void Text::render(Painter& painter) const {
    const Matrix toPixels = matrixToPixels(painter);
    const double scale = std::hypot(toPixels.c, toPixels.d);
    // A text that is just beginning to grow can have the scale 0. Its characters can't be drawn then.
    if (scale == 0)
        return;
    TextRenderer renderer(toPixels, chooseGlyphScale(scale));
    const unsigned edition = GlyphAtlas::shared().edition();
    renderer.collectText(layout());
    // If the atlas was emptied meanwhile, the first characters are no longer in it. So collect all characters
    // again.
    if (edition != GlyphAtlas::shared().edition())
        renderer.collectText(layout());
    renderer.draw(painter);
}

}  // namespace engine
