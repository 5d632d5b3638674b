/*
 * Paints a four-legged animal side-on as layers of filled and outlined shapes, where each later
 * shape covers the earlier ones. The emoji that names the animal picks the coat colour, the tail,
 * the head and whatever rises above the back. The order of the calls in drawBeast() therefore
 * decides what lies in front. Feet rest at y = 0 and negative y is up.
 */
#include "content/painter/recipes/Beasts.h"

#include "content/painter/recipes/DrawingHelpers.h"
#include "content/painter/recipes/Heads.h"
#include "content/painter/recipes/Outfit.h"

namespace painter {

namespace {

constexpr double LINE = 3.6;

void drawTail(Canvas& c, const std::string& animal, Colour coat) {
    if (animal == "🐢")
        setShape(c, "M -92 -62 C -110 -60 -124 -48 -130 -34 C -114 -34 -98 -40 -88 -46 Z");
    else if (animal == "🐉")
        setShape(c,
                 "M -84 -92 C -130 -90 -152 -120 -136 -158 C -160 -150 -176 -110 -160 -76 C -146 -46 -108 "
                 "-40 -84 -46 Z");
    else if (animal == "🐂" || animal == "🐫" || animal == "🐘") {
        // The wide dark stroke under the narrow coat stroke leaves a 3.5 outline on both sides.
        // This thin tail is finished here, so the shared fill below colours only the tuft.
        setShape(c, "M -94 -88 C -118 -84 -120 -60 -118 -46").stroke(INK, 13).stroke(coat, 6);
        setShape(c, "M -122 -48 C -132 -34 -126 -22 -116 -14 C -108 -24 -106 -38 -112 -48 Z");
    } else
        setShape(c, "M -88 -94 C -140 -110 -156 -56 -134 -10 C -112 -20 -100 -46 -96 -66 Z");
    c.fill(coat.darker(animal == "🐢" || animal == "🐉" ? 0.1 : 0.45)).stroke(INK, LINE);
}

// Draws what rises above the animal's back: a shell, humps or fins.
void drawRidge(Canvas& c, const std::string& animal, Colour coat) {
    const Paint fur = gradientBetween(-160, -90, {coat.lighter(0.25), coat, coat.darker(0.2)});
    // An animal without a branch here gets no ridge, so callers need not check for one.
    if (animal == "🐢")
        setShape(
            c,
            "M -112 -56 C -110 -150 -60 -166 -22 -164 C 24 -162 62 -130 62 -64 C 20 -46 -70 -46 -112 -56 Z")
            .fill(gradientBetween(-164, -50, {0xe0b460, 0x8c8c38, 0x48601c}))
            .stroke(INK, LINE);
    else if (animal == "🐫")
        setShape(
            c,
            "M -104 -80 C -100 -116 -86 -146 -66 -148 C -48 -148 -42 -120 -28 -112 C -14 -120 -8 -148 10 "
            "-148 C 30 -146 42 -116 46 -84 Z")
            .fill(fur)
            .stroke(INK, LINE);
    else if (animal == "🐉")
        setShape(
            c,
            "M -100 -84 L -104 -126 L -76 -106 L -66 -140 L -42 -112 L -26 -144 L -8 -112 L 14 -138 L 26 "
            "-106 L 54 -124 L 52 -84 Z")
            .fill(gradientBetween(-144, -90, {0xfff0b0, 0xffa828}))
            .stroke(INK, LINE);
}

}  // namespace

void drawBeast(Canvas& c, const std::string& animal, const Shades& blanket, double stride, double headSize) {
    const Colour coat = furOf(animal);
    const auto drawLeg = [&](double x, Colour colour) {
        // Front legs have positive x. With a stride of 10, the leg at 66 puts its foot at 76 and
        // the one at -78 at -88, both raised by 3.
        const Point foot{x + (x > 0 ? stride : -stride), -std::abs(stride) * 0.3};
        setStraightLine(c, {x, -44}, {foot.x, foot.y - 14}).stroke(INK, 35).stroke(colour, 28);
        c.box({foot.x - 17, foot.y - 16, 34, 16}, 5).fill(down({0x6c5048, 0x302020})).stroke(INK, LINE);
    };
    drawTail(c, animal, coat);
    // The far legs are darker and come before the body, which hides their tops.
    drawLeg(-46, coat.darker(0.3));
    drawLeg(42, coat.darker(0.3));
    if (animal != "🐢")
        drawRidge(c, animal, coat);
    setShape(
        c,
        "M -104 -64 C -108 -106 -60 -112 -10 -106 C 30 -102 50 -128 74 -150 L 124 -98 C 110 -68 96 -34 60 "
        "-28 C 20 -22 -50 -22 -82 -30 C -98 -38 -102 -48 -104 -64 Z")
        .fill(gradientBetween(-140, -24, {coat.lighter(0.25), coat, coat.darker(0.3)}))
        .stroke(INK, LINE);
    drawLeg(-78, coat);
    drawLeg(66, coat);
    // The shell must cover the body and the near legs, whereas humps and fins go behind the body,
    // which hides their lower edge.
    if (animal == "🐢")
        drawRidge(c, animal, coat);
    setShape(c, "M -74 -108 L 18 -106 C 26 -80 24 -60 20 -44 L -72 -44 C -80 -64 -80 -90 -74 -108 Z")
        .fill(down({blanket.light, blanket.middle, blanket.dark}))
        .stroke(INK, 10)
        .stroke(goldPaint(-108, -44), 4);
    // A larger head is placed higher, so its lower part stays at the neck: 0.47 gives y = -112.08.
    drawAt(c, {108, -82 - 64 * headSize}, {headSize}, [&] { drawHead(c, animal, "brave"); });
}

}  // namespace painter
