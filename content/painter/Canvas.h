// A canvas, and the shapes, texts and emoji that can be drawn on it.
#pragma once

#include <cairo.h>

#include <initializer_list>
#include <memory>
#include <numbers>
#include <string>
#include <string_view>
#include <vector>

namespace painter {

/// A full circle, in radians.
constexpr double FULL_CIRCLE = 2 * std::numbers::pi;

/// A colour. Each of its four parts is between 0 and 1.
struct Colour {
    double red, green, blue, alpha;

    Colour(unsigned rgb, double alpha = 1);

    /// Returns a colour that is mixed with white. With 1 it is completely white.
    Colour lighter(double amount) const;
    /// Returns a colour that is mixed with black. With 1 it is completely black.
    Colour darker(double amount) const;
    /// Returns the same colour with this alpha instead of its own.
    Colour withAlpha(double alpha) const;
};

struct Box {
    double x, y, width, height;

    /// Returns the box without a border of this width on all four sides.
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

/// The paint that fills a shape: one colour, or a gradient of several colours at equal distances.
class Paint {
public:
    Paint(Colour colour);
    Paint(unsigned rgb);

    /// A gradient from the top of the box to its bottom.
    static Paint verticalGradient(const Box& box, std::vector<Colour> colours);
    /// A gradient from the left side of the box to its right side.
    static Paint horizontalGradient(const Box& box, std::vector<Colour> colours);
    /// A gradient from the middle of a circle to its edge.
    static Paint radialGradient(Point middle, double radius, std::vector<Colour> colours);

    cairo_pattern_t* pattern() const { return pattern_.get(); }
    /// Returns this paint for a shape with these bounds. Only down() and across() depend on the shape.
    Paint spanning(const Box& shape) const;

private:
    friend Paint down(std::vector<Colour> colours);
    friend Paint across(std::vector<Colour> colours);

    explicit Paint(cairo_pattern_t* pattern);
    void addColours(const std::vector<Colour>& colours);

    std::shared_ptr<cairo_pattern_t> pattern_;
    using Gradient = Paint (*)(const Box& box, std::vector<Colour> colours);
    Gradient gradient = nullptr;
    std::vector<Colour> colours;
};

/// Gradients from the top of the painted shape to its bottom, and from its left side to its right side.
Paint down(std::vector<Colour> colours);
Paint across(std::vector<Colour> colours);

/// The size, colour and font of a text. Sizes are in pixels.
struct Lettering {
    double size = 24;
    Paint paint = 0xffffff;
    Colour outline = {0x000000, 0};
    double outlineWidth = 0;
    const char* fontFamily = "Noto Sans CJK SC";
    bool isBold = true;
};

/// How an emoji is drawn on a picture: turned, stretched, with a rim, with other colours.
struct Pose {
    /// In degrees, clockwise.
    double angle = 0;
    /// Factors for width and height. A negative factor mirrors the emoji.
    double stretchX = 1, stretchY = 1;
    Colour rimColour = {0x1a0f08, 0.85};
    /// In pixels. 0 draws no rim.
    double rimWidth = 0;
    /// Moves all colours around the colour wheel by this angle, in degrees.
    double hueShift = 0;
    /// The softness of the shadow, in pixels. 0 draws no shadow.
    double shadowBlur = 0;
    /// A colour that is mixed into the emoji. Its alpha says how strongly.
    Colour tint = {0xffffff, 0};
};

/// A picture, transparent at first, and the functions that draw on it. box(), circle() and the other shape
/// functions set the current shape. fill(), stroke() and the shadow functions keep it, so one line of code
/// can fill the shape, draw its outline and give it a shadow.
class Canvas {
public:
    Canvas(int width, int height);

    int width() const { return width_; }
    int height() const { return height_; }
    Box box() const { return {0, 0, double(width_), double(height_)}; }
    cairo_t* pen() const { return pen_.get(); }
    cairo_surface_t* surface() const { return surface_.get(); }

    Canvas& box(const Box& box, double radius = 0);
    Canvas& circle(Point middle, double radius);
    Canvas& oval(const Box& box);
    Canvas& polygon(const std::vector<Point>& corners);
    /// A star whose tips lie on the radius `outer`, and the corners between them on `inner`. `angle` turns it
    /// clockwise, in radians.
    Canvas& star(Point middle, double outer, double inner, int tips, double angle = 0);
    /// A closed shape with a smooth curve through all points.
    Canvas& smoothShape(const std::vector<Point>& points);

    Canvas& fill(const Paint& paint);
    /// Draws a line of this width along the current shape.
    Canvas& stroke(const Paint& paint, double width);
    /// Draws the soft shadow of the current shape, moved right and down. Call it before fill(), which then
    /// covers the middle of the shadow.
    Canvas& drawShadow(Colour colour, double blur, double right = 0, double down = 0);
    /// Draws a shadow inside the current shape, along its edge, as if the shape were a hole.
    Canvas& drawInnerShadow(Colour colour, double blur, double right = 0, double down = 0);

    /// Saves the state of the canvas. Until the matching restore(), everything is drawn only inside the
    /// current shape. The shape itself is gone afterwards: set it again to draw its outline.
    Canvas& saveAndClip();
    Canvas& save();
    Canvas& restore();

    /// Draws rays of light from a point to the edges of the canvas.
    void drawRays(Point middle, int count, const Paint& paint, double angle = 0);
    /// Draws a text around its middle.
    void drawText(std::string_view text, Point middle, const Lettering& lettering);
    double textWidth(std::string_view text, const Lettering& lettering) const;
    /// Draws an emoji around its middle. `size` is the length of its longer side, in pixels.
    void drawEmoji(std::string_view emoji, Point middle, double size, const Pose& pose = {});
    /// Draws another canvas, stretched to the size of the box.
    void drawCanvas(const Canvas& source, const Box& target, double alpha = 1);

private:
    using Path = std::unique_ptr<cairo_path_t, void (*)(cairo_path_t*)>;
    /// Adds the current shape to the path of another cairo context, with the same transformation. Returns a
    /// copy of the shape.
    Path copyShapeTo(cairo_t* other) const;
    Box shapeBounds() const;

    int width_, height_;
    std::shared_ptr<cairo_surface_t> surface_;
    std::shared_ptr<cairo_t> pen_;
};

}  // namespace painter
