// Icons, portraits and headlines.
#include <algorithm>
#include <cmath>

#include "content/painter/Recipes.h"
#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Heroes.h"
#include "content/painter/recipes/Style.h"

namespace painter {

namespace {

// Recipe figure EMOJI [size=PIXELS] [x=PIXELS] [y=PIXELS] [angle=DEGREES] [hue=DEGREES] [rim=PIXELS]
// [shadow=PIXELS] [flip=1]: an emoji that fills its picture. `x` and `y` move it to the right and down. `hue`
// moves its colours around the colour wheel.
void paintFigure(Canvas& canvas, const Arguments& arguments) {
    Pose pose;
    double side = std::min(canvas.width(), canvas.height());
    pose.angle = arguments.number("angle");
    pose.hueShift = arguments.number("hue");
    pose.rimWidth = arguments.number("rim", std::max(1.0, side * 0.02));
    pose.shadowBlur = arguments.number("shadow", side * 0.05);
    pose.stretchX = arguments.number("flip") > 0 ? -1 : 1;
    canvas.drawEmoji(arguments.text(0),
                     {canvas.width() / 2.0 + arguments.number("x"),
                      canvas.height() / 2.0 - pose.shadowBlur / 4 + arguments.number("y")},
                     arguments.number("size", side * 0.94 - 2 * pose.rimWidth - pose.shadowBlur), pose);
}

// Recipe medallion EMOJI|LETTER [CAPTION] [COLOUR]: a round button with a caption below. "-" leaves out
// the emoji or the caption.
void paintMedallion(Canvas& canvas, const Arguments& arguments) {
    std::string caption = arguments.text(1);
    Shades colours = shadesOf(arguments.text(2, "brown"));
    double w = canvas.width(), h = canvas.height(),
           captionHeight = caption.empty() || caption == "-" ? 0 : h * 0.14;
    double size = std::min(w, h - captionHeight) * 0.96;
    Point middle{w / 2, size / 2 + 1};
    Box box{middle.x - size / 2, middle.y - size / 2, size, size};
    canvas.circle({middle.x, middle.y + 1}, size * 0.48).drawShadow({0x000000, 0.6}, 5, 0, 1).fill(0x120a05);
    canvas.circle(middle, size * 0.47).fill(Paint::verticalGradient(box, GOLD));
    canvas.circle(middle, size * 0.415).fill(0x1a0d05);
    canvas.circle(middle, size * 0.4)
        .fill(Paint::radialGradient({middle.x, middle.y - size * 0.1}, size * 0.5,
                                    {colours.light, colours.middle, colours.dark}));
    canvas.circle(middle, size * 0.4).saveAndClip();
    canvas.drawRays(middle, 12, Colour(0xffffff, 0.1));
    canvas.restore();
    canvas.circle(middle, size * 0.4).drawInnerShadow({0x000000, 0.5}, size * 0.07);
    Pose pose;
    pose.rimWidth = 1.5;
    pose.shadowBlur = size * 0.05;
    if (std::string sign = arguments.text(0); sign.size() == 1 && sign != "-")
        canvas.drawText(sign, {middle.x, middle.y - size * 0.03},
                        {size * 0.78,
                         Paint::verticalGradient(box, {0xffffff, 0xffe9a8, 0xffc65a}),
                         {0x1f0d04, 1},
                         size * 0.06});
    else if (sign != "-")
        drawFaceOrEmoji(canvas, sign, {middle.x, middle.y - size * 0.02}, size * 0.6, pose);
    if (captionHeight > 0) {
        Lettering lettering{
            std::min(h * 0.2, w * 0.9 / (double(caption.size()) / 3)),
            Paint::verticalGradient({0, h * 0.78, 1, h * 0.2}, {0xffffff, 0xffe9a8, 0xffc65a}),
            {0x1f0d04, 1},
            3};
        // The outline ends at the lower edge of the picture.
        canvas.drawText(caption, {w / 2, h - lettering.size * 0.57 - lettering.outlineWidth}, lettering);
    }
}

// Recipe face EMOJI COLOUR: a portrait in a golden frame.
void paintFace(Canvas& canvas, const Arguments& arguments) {
    Shades colours = shadesOf(arguments.text(1, "blue"));
    Box box = canvas.box().inset(2);
    canvas.box(box, 14).fill(Paint::radialGradient({box.middleX(), box.y + box.height * 0.4}, box.width * 0.8,
                                                   {colours.light, colours.middle, colours.dark}));
    canvas.saveAndClip();
    canvas.drawRays({box.middleX(), box.middleY()}, 12, Colour(0xffffff, 0.1));
    drawFaceOrEmoji(canvas, arguments.text(0), {box.middleX(), box.middleY() + box.height * 0.05},
                    box.width * 0.82, {0, 1, 1, {0x1a0f08, 0.85}, 1.8});
    canvas.restore();
    drawRim(canvas, box, 14, box.width * 0.054, GOLD);
}

// Recipe head CHARACTER: the head of a character without his hat, for emblems.
void paintHead(Canvas& canvas, const Arguments& arguments) {
    const double w = canvas.width();
    drawAt(canvas, {w / 2, w * 0.54}, {w * 0.0029}, [&] { drawHead(canvas, arguments.text(0), "brave"); });
}

// Recipe heart: the sign for hit points.
void paintHeart(Canvas& canvas, const Arguments&) {
    double w = canvas.width(), h = canvas.height();
    auto setHeartShape = [&](double margin) {
        cairo_t* pen = canvas.pen();
        cairo_save(pen);
        cairo_translate(pen, w / 2, h / 2);
        cairo_scale(pen, w * (0.46 + margin), h * (0.46 + margin));
        cairo_new_path(pen);
        cairo_move_to(pen, 0, 0.95);
        cairo_curve_to(pen, -0.5, 0.5, -1, 0.15, -1, -0.35);
        cairo_curve_to(pen, -1, -1.05, -0.2, -1.1, 0, -0.45);
        cairo_curve_to(pen, 0.2, -1.1, 1, -1.05, 1, -0.35);
        cairo_curve_to(pen, 1, 0.15, 0.5, 0.5, 0, 0.95);
        cairo_close_path(pen);
        cairo_restore(pen);
    };
    setHeartShape(0.03);
    canvas.fill(0x2a0505);
    setHeartShape(-0.045);
    canvas.fill(Paint::verticalGradient(canvas.box(), {0xff9a8a, 0xe8332e, 0x8a0e14}));
    canvas.oval({w * 0.2, h * 0.16, w * 0.22, h * 0.2}).fill({{0xffffff, 0.55}});
}

// Sets the shape of a tally: a plaque with notched corners.
void setTallyShape(const Canvas& canvas, double margin) {
    const double w = canvas.width(), h = canvas.height(), notch = w * 0.13, left = w * 0.1 - margin,
                 right = w * 0.9 + margin, top = h * 0.05 - margin, bottom = h * 0.89 + margin;
    const Point corners[]{{left, top}, {right, top}, {right, bottom}, {left, bottom}};
    cairo_new_path(canvas.pen());
    for (int i = 0; i < 4; ++i)
        cairo_arc_negative(canvas.pen(), corners[i].x, corners[i].y, notch, FULL_CIRCLE * (i + 1) / 4,
                           FULL_CIRCLE * i / 4);
    cairo_close_path(canvas.pen());
}

// Recipe arms CAREER [awakened]: a tally with the sign of the army or the career of a card. 1 to 5 are
// armies, 9 is for tokens, 50 for players without a career, and 51 to 53 for the three careers.
void paintArms(Canvas& canvas, const Arguments& arguments) {
    struct Arms {
        const char *colour, *sign;
    };
    static const std::map<int, Arms> ARMS{
        {1, {"green", "蜀"}}, {2, {"red", "吴"}},    {3, {"blue", "魏"}},  {4, {"purple", "群"}},
        {5, {"dark", "奇"}},  {9, {"yellow", "符"}}, {50, {"grey", "兵"}}, {51, {"orange", "将"}},
        {52, {"cyan", "术"}}, {53, {"pink", "谋"}},
    };
    const Arms& arms = ARMS.at(int(arguments.number(0)));
    Shades colours = shadesOf(arms.colour);
    bool isAwakened = arguments.text(1) == "awakened";
    double w = canvas.width(), h = canvas.height(), rim = w * 0.07;
    setTallyShape(canvas, rim * 0.4);
    if (isAwakened)
        canvas.drawShadow({0xffe27a, 1}, w * 0.12);
    canvas.fill(0x140a05);
    setTallyShape(canvas, 0);
    canvas.fill(Paint::verticalGradient(
        canvas.box(), isAwakened ? std::vector<Colour>{0xffffff, 0xffe07a, 0xff9f3d, 0xfff3b0} : GOLD));
    setTallyShape(canvas, -rim);
    canvas.fill(Paint::verticalGradient(canvas.box(), {colours.light, colours.middle, colours.dark}));
    canvas.drawText(arms.sign, {w / 2, h * 0.46}, {w * 0.54, 0xfffbe8, {0x140a05, 0.9}, w * 0.045});
}

// Recipe arrow left|right|up|down [COLOUR]: an arrow in this direction.
void paintArrow(Canvas& canvas, const Arguments& arguments) {
    static const std::map<std::string, double> DEGREES{
        {"right", 0}, {"down", 90}, {"left", 180}, {"up", 270}};
    Shades colours = shadesOf(arguments.text(1, "yellow"));
    double w = canvas.width(), h = canvas.height(), degrees = lookUp(DEGREES, arguments.text(0, "right"));
    bool isVertical = degrees == 90 || degrees == 270;
    double length = isVertical ? h : w, across = isVertical ? w : h;
    drawAt(canvas, {w / 2, h / 2}, {.degrees = degrees}, [&] {
        std::vector<Point> shape{{-length * 0.38, -across * 0.4},
                                 {length * 0.4, 0},
                                 {-length * 0.38, across * 0.4},
                                 {-length * 0.14, 0}};
        canvas.polygon(shape).fill(0x1f0d04);
        canvas.stroke(0x1f0d04, std::min(w, h) * 0.14);
        canvas.polygon(shape).fill(Paint::verticalGradient(
            {0, -across * 0.4, 1, across * 0.8}, {colours.light.lighter(0.4), colours.middle, colours.dark}));
        canvas.stroke(Paint(colours.light), std::min(w, h) * 0.03);
    });
}

// Recipe press FRAME FRAMES: a finger that taps.
void paintPress(Canvas& canvas, const Arguments& arguments) {
    const double progress = (arguments.number(0) - 1) / arguments.number(1),
                 pressure = std::sin(progress * FULL_CIRCLE / 2), size = canvas.width() * 0.58;
    const Point tip{canvas.width() * 0.42, canvas.height() * 0.3};
    canvas.circle(tip, size * 0.28 * (0.5 + pressure)).stroke({Colour(0xfff0b0, 0.9 * pressure)}, 3);
    canvas.drawEmoji("👆", {tip.x + size * 0.2, tip.y + size * (0.59 - 0.16 * pressure)}, size,
                     {.angle = -14, .shadowBlur = 2});
}

// Recipe wordart TEXT [COLOUR]: a headline, as large as its picture allows.
void paintWordart(Canvas& canvas, const Arguments& arguments) {
    drawHeadline(canvas, arguments.text(0), canvas.box(), shadesOf(arguments.text(1, "yellow")));
}

// Recipe caption TEXT: the text of a button, in the letters that the game writes on its other buttons.
void paintCaption(Canvas& canvas, const Arguments& arguments) {
    const Box whole = canvas.box();
    const Lettering letters{whole.height * 0.74};
    Lettering shadow = letters;
    shadow.paint = {{0x000000, 0.5}};
    canvas.drawText(arguments.text(0), {whole.middleX(), whole.middleY() + 1.5}, shadow);
    canvas.drawText(arguments.text(0), {whole.middleX(), whole.middleY()}, letters);
}

}  // namespace

void addIcons(Recipes& recipes) {
    recipes.insert({{"figure", paintFigure},
                    {"medallion", paintMedallion},
                    {"face", paintFace},
                    {"head", paintHead},
                    {"heart", paintHeart},
                    {"arms", paintArms},
                    {"arrow", paintArrow},
                    {"press", paintPress},
                    {"wordart", paintWordart},
                    {"caption", paintCaption}});
}

}  // namespace painter
