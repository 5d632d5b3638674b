/*
 * Draws shapes, texts and emoji into cairo images in memory. The shape functions replace the pen's
 * current path; fill(), stroke() and the shadow functions paint with that path and leave it in
 * place, so their calls can be chained. A paint from down() or across() gets its real gradient
 * only when the bounds of the painted shape are known. Emoji take a longer way: a large figure is
 * made once for each thread, scaled and turned into a small sticker, recoloured there, and then
 * painted over its shadow and rim. Code that touches pixels directly flushes the surface first and
 * marks it dirty afterwards.
 */
#include "content/painter/Canvas.h"

#include <pango/pangocairo.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <stdexcept>
#include <unordered_map>

#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/things/Things.h"

namespace painter {

namespace {

using Surface = std::shared_ptr<cairo_surface_t>;
using Pen = std::shared_ptr<cairo_t>;

// Sizes below 1 are raised to 1, so a width of 0 gives a surface one pixel wide. The surface is
// destroyed with its last owner.
Surface makeSurface(int width, int height, cairo_format_t format = CAIRO_FORMAT_ARGB32) {
    return {cairo_image_surface_create(format, std::max(1, width), std::max(1, height)),
            cairo_surface_destroy};
}

// The cairo context holds its own reference to the surface, so the pen stays usable even if the
// caller lets go of the surface.
Pen makePen(const Surface& surface) {
    return {cairo_create(surface.get()), cairo_destroy};
}

// A share of 0 gives `from` and 1 gives `to`: mixed(0.2, 1, 0.5) is 0.6. Shares outside this range
// are not clamped.
double mixed(double from, double to, double share) {
    return from + (to - from) * share;
}

// The result keeps the alpha of `from`, so a half transparent colour stays half transparent when
// it becomes lighter or darker.
Colour blended(const Colour& from, const Colour& to, double share) {
    Colour colour = from;
    colour.red = mixed(from.red, to.red, share);
    colour.green = mixed(from.green, to.green, share);
    colour.blue = mixed(from.blue, to.blue, share);
    return colour;
}

void setColour(cairo_t* pen, const Colour& colour) {
    cairo_set_source_rgba(pen, colour.red, colour.green, colour.blue, colour.alpha);
}

// Blurs one row or one column of a picture: each value becomes the mean of its neighbours. `step` is the
// distance between two values, in bytes.
void smoothLine(std::uint8_t* values, int count, int step, int radius, std::vector<std::uint8_t>& original) {
    // The values are overwritten in place, but the running sum still needs the old ones, so it
    // reads from a copy.
    original.resize(count);
    for (int i = 0; i < count; ++i)
        original[i] = values[i * step];
    // The sum starts with the first `radius` values. The loop then adds the value that enters the
    // window and subtracts the one that leaves it, so the work for each value doesn't grow with
    // the radius.
    int sum = 0;
    for (int i = 0; i < std::min(radius, count); ++i)
        sum += original[i];
    for (int i = 0; i < count; ++i) {
        if (i + radius < count)
            sum += original[i + radius];
        if (i - radius > 0)
            sum -= original[i - radius - 1];
        // The sum is divided by the full window even near the ends, so everything outside the line
        // counts as 0 and the ends fade. With radius 1 and a line of 90s, the first value becomes
        // (90 + 90) / 3 = 60.
        values[i * step] = std::uint8_t(sum / (2 * radius + 1));
    }
}

// Blurs a picture. Three running means look like a true Gaussian blur, and are faster.
void blur(cairo_surface_t* surface, double amount) {
    // An amount of 4 gives radius 2, which is a window of 5 pixels. Amounts below 1 round to
    // radius 0 and leave the picture as it is.
    int radius = int(std::lround(amount / 2));
    if (radius < 1)
        return;
    cairo_surface_flush(surface);
    int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    int stride = cairo_image_surface_get_stride(surface);
    // An A8 surface has one byte for each pixel, an ARGB32 surface four. Cairo stores colours
    // multiplied by alpha, so the channels can be averaged separately without transparent pixels
    // adding a colour of their own.
    int channels = cairo_image_surface_get_format(surface) == CAIRO_FORMAT_A8 ? 1 : 4;
    std::uint8_t* data = cairo_image_surface_get_data(surface);
    std::vector<std::uint8_t> buffer;
    // Each pass blurs all rows and then all columns, which together average over a square.
    for (int pass = 0; pass < 3; ++pass)
        for (int channel = 0; channel < channels; ++channel) {
            for (int y = 0; y < height; ++y)
                smoothLine(data + channel + y * stride, width, channels, radius, buffer);
            for (int x = 0; x < width; ++x)
                smoothLine(data + channel + x * channels, height, stride, radius, buffer);
        }
    cairo_surface_mark_dirty(surface);
}

struct Layout {
    std::shared_ptr<PangoLayout> handle;
    double width = 0, height = 0;
};

// Lays out the text and measures it. The size is absolute, in pixels and not in points. Pango
// counts in units of 1/PANGO_SCALE, so sizes are multiplied on the way in and divided on the way
// out.
Layout layOut(cairo_t* pen, std::string_view text, const char* family, bool bold, double size) {
    Layout layout{{pango_cairo_create_layout(pen), [](PangoLayout* old) { g_object_unref(old); }}};
    std::unique_ptr<PangoFontDescription, void (*)(PangoFontDescription*)> font(pango_font_description_new(),
                                                                                pango_font_description_free);
    pango_font_description_set_family(font.get(), family);
    pango_font_description_set_weight(font.get(), bold ? PANGO_WEIGHT_BOLD : PANGO_WEIGHT_NORMAL);
    pango_font_description_set_absolute_size(font.get(), size * PANGO_SCALE);
    pango_layout_set_font_description(layout.handle.get(), font.get());
    // The length is passed along because a string_view need not end with a zero byte.
    pango_layout_set_text(layout.handle.get(), text.data(), int(text.size()));
    int width = 0, height = 0;
    pango_layout_get_size(layout.handle.get(), &width, &height);
    layout.width = double(width) / PANGO_SCALE;
    layout.height = double(height) / PANGO_SCALE;
    return layout;
}

// Turns a colour around the colour wheel, so that one emoji can be painted in several colours.
std::array<double, 3> shiftHue(std::array<double, 3> rgb, double degrees) {
    // Turns the colour around the grey axis. The three factors in each row add up to 1, so greys
    // stay the same. At 120 degrees, c + third and third - root are 0 and third + root is 1, so
    // pure red becomes pure green. Other angles can give values outside 0 to 1, which recolour()
    // clamps.
    double angle = degrees / 360 * FULL_CIRCLE, c = std::cos(angle), s = std::sin(angle);
    double third = (1 - c) / 3, root = std::sqrt(1.0 / 3) * s;
    auto [r, g, b] = rgb;
    return {r * (c + third) + g * (third - root) + b * (third + root),
            r * (third + root) + g * (c + third) + b * (third - root),
            r * (third - root) + g * (third + root) + b * (c + third)};
}

// Works on ARGB32 pixels only. The tint is mixed in after the hue shift, so the tint colour itself
// is not turned.
void recolour(cairo_surface_t* surface, double hueShift, const Colour& tint) {
    cairo_surface_flush(surface);
    int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    int stride = cairo_image_surface_get_stride(surface);
    std::uint8_t* data = cairo_image_surface_get_data(surface);
    for (int y = 0; y < height; ++y) {
        for (std::uint8_t* pixel = data + y * stride; pixel < data + y * stride + width * 4; pixel += 4) {
            double alpha = pixel[3];
            // A transparent pixel has no colour to change, and the division below would be by
            // zero.
            if (alpha == 0)
                continue;
            auto [r, g, b] = shiftHue({pixel[2] / alpha, pixel[1] / alpha, pixel[0] / alpha}, hueShift);
            r = mixed(r, tint.red, tint.alpha);
            g = mixed(g, tint.green, tint.alpha);
            b = mixed(b, tint.blue, tint.alpha);
            // Multiplies the colour by alpha again, as cairo expects. The clamping keeps each
            // channel from becoming larger than alpha.
            pixel[2] = std::uint8_t(std::clamp(r, 0.0, 1.0) * alpha);
            pixel[1] = std::uint8_t(std::clamp(g, 0.0, 1.0) * alpha);
            pixel[0] = std::uint8_t(std::clamp(b, 0.0, 1.0) * alpha);
        }
    }
    cairo_surface_mark_dirty(surface);
}

// An enlarged emoji has visible steps along its edge. This function blurs the edge and then sharpens it
// again, which makes it smooth.
void smoothEdges(cairo_surface_t* surface) {
    constexpr double STEEPNESS = 3.5, CRISPNESS = 0.7;
    int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    int stride = cairo_image_surface_get_stride(surface);
    // The blur needs a copy, because the loop below compares the blurred pixels with the sharp
    // ones.
    Surface soft = makeSurface(width, height);
    Pen pen = makePen(soft);
    cairo_set_source_surface(pen.get(), surface, 0, 0);
    cairo_paint(pen.get());
    blur(soft.get(), 4);

    cairo_surface_flush(surface);
    std::uint8_t* sharp = cairo_image_surface_get_data(surface);
    const std::uint8_t* blurred = cairo_image_surface_get_data(soft.get());
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // One stride serves both pictures, since they have the same width and format.
            const std::uint8_t* from = blurred + y * stride + x * 4;
            std::uint8_t* to = sharp + y * stride + x * 4;
            // Well inside the figure, alpha stays as it is and only the contrast grows: a channel
            // of 120 whose blurred value is 100 becomes 120 + 20 * 0.7 = 134.
            if (from[3] >= 250) {
                for (int channel = 0; channel < 3; ++channel)
                    to[channel] = std::uint8_t(
                        std::clamp(to[channel] + (to[channel] - from[channel]) * CRISPNESS, 0.0, 255.0));
                continue;
            }
            // Makes the blurred edge steep around the middle value 128. A blurred alpha of 100
            // becomes 30 and 150 becomes 205; 91 and less become 0, 165 and more become 255.
            double alpha = std::clamp((from[3] - 128) * STEEPNESS + 128, 0.0, 255.0);
            // The blurred colour is scaled from its old alpha to the new one and may not exceed
            // it. The test for 0 avoids a division by zero.
            for (int channel = 0; channel < 3; ++channel)
                to[channel] = std::uint8_t(from[3] ? std::min(alpha, from[channel] * alpha / from[3]) : 0);
            to[3] = std::uint8_t(alpha);
        }
    cairo_surface_mark_dirty(surface);
}

// Adds a natural skin colour to emoji that show people. Without it, the font paints them yellow.
std::string withNaturalSkin(std::string_view emoji) {
    constexpr std::string_view PALE = "\U0001F3FB", AS_PICTURE = "\uFE0F";
    for (const std::string_view person :
         {"👨", "👩", "🧑", "🤴", "👸", "👷", "👼", "🧚", "🧛", "🧜", "🧙", "🧝"})
        if (emoji.starts_with(person)) {
            // The skin colour has to follow the person directly, so a picture sign between them is
            // dropped. What comes after, such as the joined sign of a profession, is kept. Only
            // the first person of the emoji gets the colour.
            std::string_view rest = emoji.substr(person.size());
            if (rest.starts_with(AS_PICTURE))
                rest.remove_prefix(AS_PICTURE.size());
            return std::string(person).append(PALE).append(rest);
        }
    return std::string(emoji);
}

// Cuts an emoji out of the font and enlarges it, because the font holds pictures of one size only.
Surface enlargeEmojiOfFont(std::string_view emoji) {
    constexpr double FONT_SIZE = 109;
    constexpr int ENLARGEMENT_FACTOR = 3;
    Surface raw = makeSurface(220, 220);
    Pen pen = makePen(raw);
    Layout layout = layOut(pen.get(), withNaturalSkin(emoji), "Noto Color Emoji", false, FONT_SIZE);
    if (pango_layout_get_unknown_glyphs_count(layout.handle.get()) > 0)
        throw std::runtime_error("the font has no emoji " + std::string(emoji));
    cairo_move_to(pen.get(), 20, 20);
    pango_cairo_show_layout(pen.get(), layout.handle.get());
    cairo_surface_flush(raw.get());

    const std::uint8_t* data = cairo_image_surface_get_data(raw.get());
    int stride = cairo_image_surface_get_stride(raw.get());
    // The limits start the wrong way round, so the first visible pixel sets all four. `right` and
    // `bottom` lie one past the last visible pixel.
    int left = 220, top = 220, right = 0, bottom = 0;
    for (int y = 0; y < 220; ++y)
        for (int x = 0; x < 220; ++x)
            if (data[y * stride + x * 4 + 3] > 8) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    constexpr int MARGIN = 2;
    // The margin gives smoothEdges() room to soften the outline. A figure from x = 30 up to 130
    // gets left = 28 and width = 104, and is 312 pixels wide after the enlargement. If no pixel
    // was visible, the sizes would be negative, so they are raised to 1.
    left -= MARGIN, top -= MARGIN;
    int width = std::max(1, right + MARGIN - left), height = std::max(1, bottom + MARGIN - top);

    Surface figure = makeSurface(width * ENLARGEMENT_FACTOR, height * ENLARGEMENT_FACTOR);
    Pen enlarging = makePen(figure);
    cairo_scale(enlarging.get(), ENLARGEMENT_FACTOR, ENLARGEMENT_FACTOR);
    cairo_set_source_surface(enlarging.get(), raw.get(), -left, -top);
    // The filter belongs to the pattern that is the current source, so it has to be set after the
    // source.
    cairo_pattern_set_filter(cairo_get_source(enlarging.get()), CAIRO_FILTER_BEST);
    cairo_paint(enlarging.get());
    smoothEdges(figure.get());
    return figure;
}

// Returns a large picture of an emoji, from which all sizes are drawn. It is made once for each thread.
Surface findLargeEmoji(std::string_view emoji) {
    // Each thread has its own map, so no lock is needed.
    thread_local std::unordered_map<std::string, Surface> figures;
    // The first lookup creates an empty entry. If making the figure throws, the entry stays empty
    // and the next call tries again. The reference stays valid even if more entries are added in
    // the meantime, because an unordered_map doesn't move its elements.
    Surface& figure = figures[std::string(emoji)];
    if (figure)
        return figure;
    // Things that are drawn by code take precedence over the emoji of the font.
    if (const Thing draw = findThing(emoji)) {
        Canvas sheet(400, 400);
        drawAt(sheet, {200, 200}, {}, draw);
        // The extra reference keeps the picture alive after the local canvas is gone.
        return figure = Surface(cairo_surface_reference(sheet.surface()), cairo_surface_destroy);
    }
    // A word in letters or Chinese characters is the misspelt name of a thing or a character.
    if (emoji.empty() || g_unichar_isalpha(g_utf8_get_char(emoji.data())))
        throw std::runtime_error("no emoji, and no known name: " + std::string(emoji));
    return figure = enlargeEmojiOfFont(emoji);
}

}  // namespace

// Takes the three bytes of 0xRRGGBB apart: 0xff8000 gives red 1, green 128 / 255, about 0.5, and
// blue 0.
Colour::Colour(unsigned rgb, double alpha)
    : red((rgb >> 16 & 255) / 255.0),
      green((rgb >> 8 & 255) / 255.0),
      blue((rgb & 255) / 255.0),
      alpha(alpha) {
}

Colour Colour::lighter(double amount) const {
    return blended(*this, 0xffffff, amount);
}
Colour Colour::darker(double amount) const {
    return blended(*this, 0x000000, amount);
}

Colour Colour::withAlpha(double alpha) const {
    Colour colour = *this;
    colour.alpha = alpha;
    return colour;
}

// The border is taken off on both sides, hence twice from each length. A border of more than half
// a side gives a negative size.
Box Box::inset(double border) const {
    return {x + border, y + border, width - 2 * border, height - 2 * border};
}
Box Box::moved(double right, double down) const {
    return {x + right, y + down, width, height};
}

// Takes over the caller's reference to the pattern. Copies of a Paint share the pattern.
Paint::Paint(cairo_pattern_t* pattern) : pattern_(pattern, cairo_pattern_destroy) {
}
Paint::Paint(Colour c) : Paint(cairo_pattern_create_rgba(c.red, c.green, c.blue, c.alpha)) {
}
// Lets a plain number serve as a Paint. Going through Colour would take two implicit conversions,
// and C++ allows only one.
Paint::Paint(unsigned rgb) : Paint(Colour(rgb)) {
}

Paint Paint::verticalGradient(const Box& box, std::vector<Colour> colours) {
    Paint paint(cairo_pattern_create_linear(0, box.y, 0, box.bottom()));
    paint.addColours(colours);
    return paint;
}

Paint Paint::horizontalGradient(const Box& box, std::vector<Colour> colours) {
    Paint paint(cairo_pattern_create_linear(box.x, 0, box.right(), 0));
    paint.addColours(colours);
    return paint;
}

Paint Paint::radialGradient(Point middle, double radius, std::vector<Colour> colours) {
    Paint paint(cairo_pattern_create_radial(middle.x, middle.y, 0, middle.x, middle.y, radius));
    paint.addColours(colours);
    return paint;
}

// Needs at least one colour. Until spanning() is called, the pattern is just the first colour,
// which is copied before the list is moved.
Paint down(std::vector<Colour> colours) {
    Paint paint(colours.front());
    paint.gradient = Paint::verticalGradient;
    paint.colours = std::move(colours);
    return paint;
}

Paint across(std::vector<Colour> colours) {
    Paint paint = down(std::move(colours));
    paint.gradient = Paint::horizontalGradient;
    return paint;
}

// The result for a gradient is an ordinary paint that is fixed to these bounds. The original keeps
// its colours and can be used for shapes of other sizes.
Paint Paint::spanning(const Box& shape) const {
    return gradient ? gradient(shape, colours) : *this;
}

void Paint::addColours(const std::vector<Colour>& colours) {
    for (std::size_t i = 0; i < colours.size(); ++i) {
        const Colour& c = colours[i];
        // Three colours lie at 0, 0.5 and 1. A single colour lies at 0, which avoids a division by
        // zero.
        double position = colours.size() > 1 ? double(i) / double(colours.size() - 1) : 0;
        cairo_pattern_add_color_stop_rgba(pattern_.get(), position, c.red, c.green, c.blue, c.alpha);
    }
}

// The pen is made from the surface, so surface_ has to stay declared before pen_ in the class.
Canvas::Canvas(int width, int height)
    : width_(width), height_(height), surface_(makeSurface(width, height)), pen_(makePen(surface_)) {
}

Canvas& Canvas::box(const Box& b, double radius) {
    cairo_new_path(pen());
    // The corners may not overlap: a box of 100 by 20 with radius 30 gets corners of radius 10.
    radius = std::min({radius, b.width / 2, b.height / 2});
    if (radius <= 0) {
        cairo_rectangle(pen(), b.x, b.y, b.width, b.height);
        return *this;
    }
    // The corners follow clockwise from the top right. cairo_arc() joins each arc to the end of
    // the last one with a straight line, which makes the sides.
    cairo_arc(pen(), b.right() - radius, b.y + radius, radius, -FULL_CIRCLE / 4, 0);
    cairo_arc(pen(), b.right() - radius, b.bottom() - radius, radius, 0, FULL_CIRCLE / 4);
    cairo_arc(pen(), b.x + radius, b.bottom() - radius, radius, FULL_CIRCLE / 4, FULL_CIRCLE / 2);
    cairo_arc(pen(), b.x + radius, b.y + radius, radius, FULL_CIRCLE / 2, FULL_CIRCLE * 3 / 4);
    cairo_close_path(pen());
    return *this;
}

Canvas& Canvas::circle(Point middle, double radius) {
    cairo_new_path(pen());
    cairo_arc(pen(), middle.x, middle.y, radius, 0, FULL_CIRCLE);
    cairo_close_path(pen());
    return *this;
}

// Draws a unit circle under a stretched transformation. Cairo keeps the finished path when the
// transformation is restored, so a later stroke has the same width all around. Both sides of the
// box must be greater than 0, because cairo rejects a scale of 0.
Canvas& Canvas::oval(const Box& b) {
    cairo_new_path(pen());
    cairo_save(pen());
    cairo_translate(pen(), b.middleX(), b.middleY());
    cairo_scale(pen(), b.width / 2, b.height / 2);
    cairo_arc(pen(), 0, 0, 1, 0, FULL_CIRCLE);
    cairo_close_path(pen());
    cairo_restore(pen());
    return *this;
}

Canvas& Canvas::polygon(const std::vector<Point>& corners) {
    cairo_new_path(pen());
    for (const Point& corner : corners)
        cairo_line_to(pen(), corner.x, corner.y);
    cairo_close_path(pen());
    return *this;
}

Canvas& Canvas::star(Point middle, double outer, double inner, int tips, double angle) {
    std::vector<Point> corners;
    for (int i = 0; i < tips * 2; ++i) {
        // Subtracting a quarter circle puts the first tip at the top. Five tips make ten corners,
        // 36 degrees apart, alternately on the outer and the inner radius.
        double cornerAngle = angle - FULL_CIRCLE / 4 + i * FULL_CIRCLE / (tips * 2),
               radius = i % 2 ? inner : outer;
        corners.push_back(
            {middle.x + std::cos(cornerAngle) * radius, middle.y + std::sin(cornerAngle) * radius});
    }
    return polygon(corners);
}

// Joins the points with Bézier curves and needs at least one point. At each point the curve runs
// parallel to the line between its two neighbours, which makes the joints smooth.
Canvas& Canvas::smoothShape(const std::vector<Point>& points) {
    cairo_new_path(pen());
    std::size_t count = points.size();
    auto at = [&](std::size_t i) { return points[i % count]; };
    cairo_move_to(pen(), points[0].x, points[0].y);
    for (std::size_t i = 0; i < count; ++i) {
        // Adding `count` before subtracting 1 keeps the unsigned index from wrapping around at the
        // first point.
        Point before = at(i + count - 1), from = at(i), to = at(i + 1), after = at(i + 2);
        cairo_curve_to(pen(), from.x + (to.x - before.x) / 6, from.y + (to.y - before.y) / 6,
                       to.x - (after.x - from.x) / 6, to.y - (after.y - from.y) / 6, to.x, to.y);
    }
    cairo_close_path(pen());
    return *this;
}

// Measures the path in the pen's current coordinates, the same in which a gradient is placed.
// Saving the state doesn't save the path, so the path is copied and put back by hand under the old
// transformation.
Box Canvas::shapeBounds() const {
    const Path path(cairo_copy_path(pen()), cairo_path_destroy);
    cairo_save(pen());
    // With the identity, the bounds are also exact in a turned drawing.
    cairo_identity_matrix(pen());
    cairo_new_path(pen());
    cairo_append_path(pen(), path.get());
    double left = 0, top = 0, right = 0, bottom = 0;
    cairo_path_extents(pen(), &left, &top, &right, &bottom);
    cairo_restore(pen());
    cairo_new_path(pen());
    cairo_append_path(pen(), path.get());
    return {left, top, right - left, bottom - top};
}

Canvas& Canvas::fill(const Paint& paint) {
    // Cairo takes its own reference to the pattern, so the temporary paint may go away after this
    // line.
    cairo_set_source(pen(), paint.spanning(shapeBounds()).pattern());
    cairo_fill_preserve(pen());
    return *this;
}

Canvas& Canvas::stroke(const Paint& paint, double width) {
    // The gradient spans the shape, not the line: the half of the line outside the shape gets the
    // colours at the ends.
    cairo_set_source(pen(), paint.spanning(shapeBounds()).pattern());
    cairo_set_line_width(pen(), width);
    cairo_set_line_join(pen(), CAIRO_LINE_JOIN_ROUND);
    cairo_stroke_preserve(pen());
    return *this;
}

// The pen's transformation is applied on top of what `other` already has. A shift that was set on
// `other` before therefore counts in canvas pixels, however the drawing is turned or scaled. The
// returned copy lets the caller set the shape again.
Canvas::Path Canvas::copyShapeTo(cairo_t* other) const {
    Path path(cairo_copy_path(pen()), cairo_path_destroy);
    cairo_matrix_t transformation;
    cairo_get_matrix(pen(), &transformation);
    cairo_transform(other, &transformation);
    cairo_append_path(other, path.get());
    return path;
}

Canvas& Canvas::drawShadow(Colour colour, double amount, double right, double down) {
    Surface mask = makeSurface(width_, height_, CAIRO_FORMAT_A8);
    Pen shading = makePen(mask);
    cairo_translate(shading.get(), right, down);
    Path path = copyShapeTo(shading.get());
    cairo_fill(shading.get());
    blur(mask.get(), amount);

    cairo_save(pen());
    // The mask already contains the transformation, so it has to be painted without one.
    cairo_identity_matrix(pen());
    setColour(pen(), colour);
    cairo_mask_surface(pen(), mask.get(), 0, 0);
    cairo_restore(pen());
    cairo_new_path(pen());
    cairo_append_path(pen(), path.get());
    return *this;
}

Canvas& Canvas::drawInnerShadow(Colour colour, double amount, double right, double down) {
    // The area outside the canvas casts a shadow too, so the mask is larger than the canvas.
    int margin = int(amount * 2 + std::abs(right) + std::abs(down)) + 1;
    // With amount 10 and a shift of 4 down, the margin is 25 pixels. The three blur passes of
    // radius 5 reach 15 pixels, so the fading at the mask's own border stays off the canvas.
    Surface mask = makeSurface(width_ + 2 * margin, height_ + 2 * margin, CAIRO_FORMAT_A8);
    Pen shading = makePen(mask);
    cairo_paint(shading.get());
    cairo_translate(shading.get(), margin + right, margin + down);
    Path path = copyShapeTo(shading.get());
    // The mask is full at first, and the shape is cut out of it. The blur then lets the
    // surroundings leak into the hole, which is the shadow.
    cairo_set_operator(shading.get(), CAIRO_OPERATOR_CLEAR);
    cairo_fill(shading.get());
    blur(mask.get(), amount);

    cairo_save(pen());
    // Keeps the shadow inside the shape. Clipping also uses up the path, so it is added again at
    // the end.
    cairo_clip(pen());
    cairo_identity_matrix(pen());
    setColour(pen(), colour);
    cairo_mask_surface(pen(), mask.get(), -margin, -margin);
    cairo_restore(pen());
    cairo_append_path(pen(), path.get());
    return *this;
}

Canvas& Canvas::saveAndClip() {
    cairo_save(pen());
    cairo_clip(pen());
    return *this;
}

Canvas& Canvas::save() {
    cairo_save(pen());
    return *this;
}

Canvas& Canvas::restore() {
    cairo_restore(pen());
    return *this;
}

void Canvas::drawRays(Point middle, int count, const Paint& paint, double angle) {
    // Longer than the diagonal, so rays from a point on the canvas reach past every corner.
    double reach = width_ + height_;
    cairo_new_path(pen());
    for (int i = 0; i < count; ++i) {
        double rayAngle = angle + i * FULL_CIRCLE / count;
        cairo_move_to(pen(), middle.x, middle.y);
        // Each ray takes half of its share of the circle: 12 rays are 15 degrees wide with gaps of
        // 15 degrees. All rays form one path, so a gradient spans them together.
        cairo_arc(pen(), middle.x, middle.y, reach, rayAngle, rayAngle + FULL_CIRCLE / count / 2);
        cairo_close_path(pen());
    }
    fill(paint);
    cairo_new_path(pen());
}

void Canvas::drawText(std::string_view text, Point middle, const Lettering& lettering) {
    Layout layout = layOut(pen(), text, lettering.fontFamily, lettering.isBold, lettering.size);
    cairo_save(pen());
    cairo_translate(pen(), middle.x - layout.width / 2, middle.y - layout.height / 2);
    cairo_new_path(pen());
    cairo_move_to(pen(), 0, 0);
    // The letters become a path, so stroke() and fill() can paint them like any other shape. The
    // outline is stroked at twice its width because the fill then covers the inner half.
    pango_cairo_layout_path(pen(), layout.handle.get());
    if (lettering.outlineWidth > 0)
        stroke(lettering.outline, lettering.outlineWidth * 2);
    cairo_restore(pen());
    fill(lettering.paint);
    cairo_new_path(pen());
}

// Uses the same layout as drawText(), so the two agree. The outline is not counted.
double Canvas::textWidth(std::string_view text, const Lettering& lettering) const {
    return layOut(pen(), text, lettering.fontFamily, lettering.isBold, lettering.size).width;
}

void Canvas::drawEmoji(std::string_view emoji, Point middle, double size, const Pose& pose) {
    Surface original = findLargeEmoji(emoji);
    double width = cairo_image_surface_get_width(original.get());
    double height = cairo_image_surface_get_height(original.get());
    double scale = size / std::max(width, height);

    double border = pose.rimWidth + pose.shadowBlur + 4;
    // Half the diagonal of the stretched emoji, so it fits at any angle. A figure of 400 by 400 at
    // size 100 has a reach of 70.7; with the border of 4, the sticker is 150 pixels wide.
    double reach = std::hypot(width * std::abs(pose.stretchX), height * std::abs(pose.stretchY)) * scale / 2;
    int side = int(std::ceil(2 * (reach + border)));
    Surface sticker = makeSurface(side, side);
    Pen drawing = makePen(sticker);
    // Cairo applies the last of these steps first: the emoji is centred, stretched along its own
    // axes, turned, and then moved to the middle of the sticker.
    cairo_translate(drawing.get(), side / 2.0, side / 2.0);
    cairo_rotate(drawing.get(), pose.angle / 360 * FULL_CIRCLE);
    cairo_scale(drawing.get(), scale * pose.stretchX, scale * pose.stretchY);
    cairo_set_source_surface(drawing.get(), original.get(), -width / 2, -height / 2);
    cairo_pattern_set_filter(cairo_get_source(drawing.get()), CAIRO_FILTER_GOOD);
    cairo_paint(drawing.get());
    // The shadow and the rim use only the alpha of the sticker, so this doesn't change their
    // colours.
    if (pose.hueShift != 0 || pose.tint.alpha > 0)
        recolour(sticker.get(), pose.hueShift, pose.tint);

    double left = middle.x - side / 2.0, top = middle.y - side / 2.0;
    if (pose.shadowBlur > 0) {
        Surface mask = makeSurface(side, side, CAIRO_FORMAT_A8);
        Pen shading = makePen(mask);
        cairo_mask_surface(shading.get(), sticker.get(), 0, 0);
        blur(mask.get(), pose.shadowBlur);
        setColour(pen(), {0x000000, 0.55});
        cairo_mask_surface(pen(), mask.get(), left, top + pose.shadowBlur / 2);
    }
    if (pose.rimWidth > 0) {
        setColour(pen(), pose.rimColour.withAlpha(1));
        // The rim consists of 20 overlapping copies. They are painted opaque in a group, and the
        // alpha is applied once to the whole; otherwise the overlaps would be darker.
        cairo_push_group(pen());
        setColour(pen(), pose.rimColour.withAlpha(1));
        for (int i = 0; i < 20; ++i)
            cairo_mask_surface(pen(), sticker.get(), left + std::cos(i * FULL_CIRCLE / 20) * pose.rimWidth,
                               top + std::sin(i * FULL_CIRCLE / 20) * pose.rimWidth);
        cairo_pop_group_to_source(pen());
        cairo_paint_with_alpha(pen(), pose.rimColour.alpha);
    }
    // The sticker comes last and covers the middle of the shadow and the rim.
    cairo_set_source_surface(pen(), sticker.get(), left, top);
    cairo_paint(pen());
}

void Canvas::drawCanvas(const Canvas& source, const Box& target, double alpha) {
    cairo_save(pen());
    cairo_translate(pen(), target.x, target.y);
    // Width and height are scaled separately, so the proportions change if the box has others than
    // the source.
    cairo_scale(pen(), target.width / source.width(), target.height / source.height());
    cairo_set_source_surface(pen(), source.surface(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(pen()), CAIRO_FILTER_BEST);
    cairo_paint_with_alpha(pen(), alpha);
    cairo_restore(pen());
}

}  // namespace painter
