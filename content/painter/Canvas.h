// Shapes, letters and figures, and what they are painted on.
#pragma once

#include <cairo.h>

#include <initializer_list>
#include <memory>
#include <numbers>
#include <string>
#include <string_view>
#include <vector>

namespace painter {

/// Once around, in radians.
constexpr double TURN = 2 * std::numbers::pi;

struct Colour {
    double red, green, blue, alpha;

    Colour(unsigned rgb, double alpha = 1);

    Colour lighter(double amount) const;
    Colour darker(double amount) const;
    Colour faded(double alpha) const;
};

struct Box {
    double x, y, width, height;

    Box inset(double border) const;
    Box moved(double right, double down) const;
    double right() const { return x + width; }
    double bottom() const { return y + height; }
    double middleX() const { return x + width / 2; }
    double middleY() const { return y + height / 2; }
};

struct Point {
    double x, y;
};

/// What a shape is filled with: one colour, or several that run into each other.
class Paint {
public:
    Paint(Colour colour);
    Paint(unsigned rgb);

    static Paint down(const Box& box, std::vector<Colour> colours);
    static Paint across(const Box& box, std::vector<Colour> colours);
    static Paint outward(Point middle, double radius, std::vector<Colour> colours);

    cairo_pattern_t* pattern() const { return ink.get(); }

private:
    explicit Paint(cairo_pattern_t* pattern);
    void spread(const std::vector<Colour>& colours);

    std::shared_ptr<cairo_pattern_t> ink;
};

struct Lettering {
    double size = 24;
    Paint paint = 0xffffff;
    Colour outline = {0x000000, 0};
    double outlineWidth = 0;
    const char* family = "Noto Sans CJK SC";
    bool bold = true;
};

/// How a colour-emoji figure is put on a picture: as a sticker with a rim, tilted, mirrored, recoloured.
struct Pose {
    double angle = 0;
    double stretchX = 1, stretchY = 1;
    Colour rim = {0x1a0f08, 0.85};
    double rimWidth = 0;
    double hue = 0;
    double shadow = 0;
    Colour tint = {0xffffff, 0};
};

/// A transparent picture and the shapes drawn on it. A shape stays current until the next one begins, so
/// that it can be filled, outlined and shaded in one line.
class Canvas {
public:
    Canvas(int width, int height);

    int width() const { return wide; }
    int height() const { return high; }
    Box box() const { return {0, 0, double(wide), double(high)}; }
    cairo_t* pen() const { return brush.get(); }
    cairo_surface_t* surface() const { return sheet.get(); }

    Canvas& box(const Box& box, double radius = 0);
    Canvas& circle(Point middle, double radius);
    Canvas& oval(const Box& box);
    Canvas& polygon(const std::vector<Point>& corners);
    Canvas& star(Point middle, double outer, double inner, int tips, double turned = 0);
    /// A closed line that swings softly through the points.
    Canvas& blob(const std::vector<Point>& points);

    Canvas& fill(const Paint& paint);
    Canvas& line(const Paint& paint, double width);
    Canvas& shadow(Colour colour, double blur, double right = 0, double down = 0);
    Canvas& innerShadow(Colour colour, double blur, double right = 0, double down = 0);

    /// Keeps all that follows inside the current shape, until the matching restore.
    Canvas& saveInside();
    Canvas& save();
    Canvas& restore();

    /// Rays of light from a point to the edges.
    void rays(Point middle, int count, const Paint& paint, double turned = 0);
    void text(std::string_view text, Point middle, const Lettering& lettering);
    double textWidth(std::string_view text, const Lettering& lettering) const;
    void figure(std::string_view emoji, Point middle, double size, const Pose& pose = {});
    void picture(const Canvas& other, const Box& place, double alpha = 1);

private:
    using Path = std::unique_ptr<cairo_path_t, void (*)(cairo_path_t*)>;
    Path retrace(cairo_t* other) const;

    int wide, high;
    std::shared_ptr<cairo_surface_t> sheet;
    std::shared_ptr<cairo_t> brush;
};

}  // namespace painter
