// Symbols of the game: hands that point or play, the hourglass for waiting, and the tablet for the dead.
#include "content/painter/Recipes.h"
#include "content/painter/things/ThingHelpers.h"

namespace painter {

namespace {

// One of the fingers of a hand, as a thick line.
struct Finger {
    Point base, tip;
    double width = 48;
};

void drawFingers(Canvas& c, const std::vector<Finger>& fingers, const Paint& paint, double edge = 0) {
    for (const Finger& finger : fingers)
        setStraightLine(c, finger.base, finger.tip).stroke(paint, finger.width + edge);
}

// Draws a hand that points up, out of a wide sleeve. The straight fingers begin in the palm, and the bent
// ones lie on it.
void drawHand(Canvas& c, const std::vector<Finger>& straight, const std::vector<Finger>& bent) {
    const Paint skin = gradientBetween(-200, 130, {0xfff2e0, 0xffdcb4, 0xe8a070});
    const Box palm{-86, -20, 172, 170};
    c.box(palm, 50).stroke(INK, 2 * EDGE);
    drawFingers(c, straight, INK, 2 * EDGE);
    c.box(palm, 50).fill(skin);
    drawFingers(c, straight, skin);
    for (const Finger& finger : bent) {
        drawFingers(c, {finger}, INK, 2 * LINE);
        drawFingers(c, {finger}, skin);
    }
    drawHalves(c, "M 0 118 L 112 118 C 116 150 128 170 146 186 C 100 200 50 190 0 192", LACQUER);
    c.box({-122, 96, 244, 42}, 16).fill(GOLDEN).stroke(INK, EDGE);
}

void drawPointingHand(Canvas& c) {
    drawAt(c, {18, 0}, {}, [&] {
        drawHand(
            c, {{{-58, 40}, {-58, -158}, 56}},
            {{{-6, -16}, {-6, 20}}, {{38, -10}, {38, 24}}, {{80, 2}, {80, 32}, 42}, {{-66, 62}, {10, 46}}});
    });
}

void drawFist(Canvas& c) {
    drawAt(c, {0, -56}, {1.3}, [&] {
        drawHand(c, {},
                 {{{-68, -34}, {-68, 10}},
                  {{-22, -46}, {-22, 10}},
                  {{24, -42}, {24, 12}},
                  {{68, -28}, {68, 16}},
                  {{-66, 62}, {22, 46}}});
    });
}

void drawScissors(Canvas& c) {
    drawHand(c, {{{-40, 40}, {-86, -150}, 52}, {{0, 40}, {44, -158}, 52}},
             {{{30, -8}, {30, 24}}, {{74, 2}, {74, 32}, 44}, {{-62, 62}, {26, 46}}});
}

void drawFlatHand(Canvas& c) {
    drawHand(c,
             {{{-64, 30}, {-84, -110}, 44},
              {{-22, 30}, {-30, -150}, 44},
              {{22, 30}, {26, -144}, 44},
              {{64, 30}, {80, -100}, 42},
              {{-50, 90}, {-136, 0}, 46}},
             {});
}

// Draws an hourglass with caps of red lacquer.
void drawHourglass(Canvas& c) {
    drawHalves(c, "M 0 -150 L 108 -150 C 130 -60 34 -46 30 0 C 34 46 130 60 108 150 L 0 150",
               across({0xffffff, 0xfff4dc, 0xe8c898}), 18);
    setMirroredShape(c, "M 0 -90 L 92 -90 C 80 -50 16 -30 14 0 L 14 70 C 50 80 80 96 92 140 L 0 140")
        .fill(down({0xffc020, 0xf09000}));
    for (const double y : {-190, 136})
        c.box({-134, y, 268, 54}, 18).fill(LACQUER).stroke(INK, 18);
}

// Draws the black tablet on which the name of a dead person stands.
void drawSpiritTablet(Canvas& c) {
    drawHalves(c, "M 0 136 L 128 136 L 156 192 L 0 192", GOLDEN);
    drawHalves(c, "M 0 -192 C 20 -164 60 -182 88 -156 C 136 -156 136 -104 116 -84 L 116 146 L 0 146", GOLDEN);
    drawHalves(c, "M 0 -140 C 20 -140 60 -136 82 -100 L 82 116 L 0 116", down({0x5c4058, 0x281828, 0x181018}),
               LINE);
    drawSign(c, "灵", {0, 4}, 158, 0xffd870);
}

// Draws a blow that hits especially hard.
void drawHardBlow(Canvas& c) {
    c.star({0, 0}, 192, 104, 9, 0.2).fill(fromAbove(RED)).stroke(INK, 18);
    c.star({0, 0}, 116, 62, 9, 0.2).fill(down({0xffffff, 0xfff0a0, 0xffc830}));
}

}  // namespace

void addSymbols(Things& things) {
    things.insert({
        {"👆", drawPointingHand},
        {"✊", drawFist},
        {"✌", drawScissors},
        {"✋", drawFlatHand},
        {"⏳", drawHourglass},
        {"❤", [](Canvas& c) { c.drawCanvas(pictureOf("heart", 400, 400), SHEET); }},
        {"💥", drawHardBlow},
        {"spirit-tablet", drawSpiritTablet},
    });
}

}  // namespace painter
