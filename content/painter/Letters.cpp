/*
 * Lays out printable ASCII and a few extra characters in rows, paints them with an outline, and
 * writes an XML description of the same cells. Painting and describing both go through one layout
 * function, which depends on the canvas size, the letter size and the colour. The picture and its
 * XML therefore match only while both sides pass the same values.
 */
#include "content/painter/Letters.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

namespace painter {

namespace {

constexpr const char* CHINESE_LETTERS[] = {"万", "亿", "×", "∞", "级", "层", "第", "关", "：", "！", "？"};

struct Letter {
    std::string text;
    unsigned code;
    double x, y, width, height, advance;
};

// Decodes one UTF-8 character of one to three bytes; longer sequences are not handled, so a new
// entry in the list must fit. "×" is the bytes C3 97, which gives 3 << 6 | 23 = 215.
unsigned codePointOf(const std::string& text) {
    auto byte = [&](std::size_t i) { return unsigned(static_cast<unsigned char>(text[i])); };
    if (text.size() == 1)
        return byte(0);
    if (text.size() == 2)
        return (byte(0) & 31) << 6 | (byte(1) & 63);
    return (byte(0) & 15) << 12 | (byte(1) & 63) << 6 | (byte(2) & 63);
}

Lettering letteringFor(double size, const std::string& colour) {
    // The width of the outline is part of the letter's size. The outline keeps numbers readable on any
    // picture.
    double outline = std::max(1.5, size * 0.07);
    // The outline takes its room from both sides: size 40 gives an outline of 2.8 and letters of
    // 34.4, while size 20 hits the minimum of 1.5 and leaves 17.
    Lettering result{size - 2 * outline, 0xffffff, {0x150a04, 0.95}, outline};
    if (colour == "gold")
        result.outline = {0x2a1004, 1};
    return result;
}

// Letters are narrower than in normal text, because the game writes numbers into small spaces.
constexpr double WIDTH_FACTOR = 0.82;

double rowHeight(double size) {
    return std::ceil(size * 1.3);
}

std::vector<Letter> layOutLetters(const Canvas& canvas, double size, const std::string& colour) {
    std::vector<std::string> texts;
    for (char letter = ' '; letter <= '~'; ++letter)
        texts.push_back(std::string(1, letter));
    texts.insert(texts.end(), std::begin(CHINESE_LETTERS), std::end(CHINESE_LETTERS));

    Lettering lettering = letteringFor(size, colour);
    std::vector<Letter> letters;
    double x = 1, y = 1;
    for (const std::string& text : texts) {
        // Rounded up to whole pixels. A text width of 20 with an outline of 2 gives 16.4 + 1.2, so
        // 18, and the cell below becomes 18 + 3 = 21 wide.
        double advance =
            std::ceil(canvas.textWidth(text, lettering) * WIDTH_FACTOR + lettering.outlineWidth * 0.6);
        double width = std::ceil(advance + lettering.outlineWidth * 1.5);
        // Starts a new row when the cell and its one-pixel gap would cross the right edge.
        if (x + width + 1 > canvas.width())
            x = 1, y += rowHeight(size) + 1;
        letters.push_back({text, codePointOf(text), x, y, width, rowHeight(size), advance});
        x += width + 1;
    }
    // Only the last row needs checking, as y never decreases.
    if (y + rowHeight(size) > canvas.height())
        throw std::runtime_error("the letters need a picture " + std::to_string(int(y + rowHeight(size))) +
                                 " high");
    return letters;
}

}  // namespace

void paintLetters(Canvas& canvas, const Arguments& arguments) {
    double size = arguments.number(0);
    std::string colour = arguments.text(1);
    Lettering lettering = letteringFor(size, colour);
    for (const Letter& letter : layOutLetters(canvas, size, colour)) {
        if (colour == "gold")
            lettering.paint =
                Paint::verticalGradient({0, size * -0.4, 1, size * 0.8}, {0xffffff, 0xfff1c4, 0xffc95c});
        // Without save and restore, each letter's shift and scale would add to those before it.
        canvas.save();
        // Shifts before scaling, so that the cell's centre is not itself narrowed.
        cairo_translate(canvas.pen(), letter.x + letter.width / 2, letter.y + letter.height / 2);
        cairo_scale(canvas.pen(), WIDTH_FACTOR, 1);
        canvas.drawText(letter.text, {0, 0}, lettering);
        canvas.restore();
    }
}

std::string describeLetters(const Picture& picture) {
    double size = picture.arguments.number(0);
    std::ostringstream out;
    out << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<font>\n    <info face=\"" << picture.name
        << "\" size=\"" << size << "\"/>\n    <common lineHeight=\"" << rowHeight(size) << "\" base=\""
        << std::round(size) << "\" scaleW=\"" << picture.width << "\" scaleH=\"" << picture.height
        << "\" pages=\"1\"/>\n"
        << "    <pages>\n        <page id=\"0\" file=\"" << picture.name
        << ".png\"/>\n    </pages>\n    <chars>\n";
    // Serves only to measure text; it has the picture's size so that rows break at the same
    // places.
    Canvas measure(picture.width, picture.height);
    for (const Letter& letter : layOutLetters(measure, size, picture.arguments.text(1)))
        out << "        <char id=\"" << letter.code << "\" x=\"" << letter.x << "\" y=\"" << letter.y
            << "\" width=\"" << letter.width << "\" height=\"" << letter.height
            << "\" xoffset=\"0\" yoffset=\"0\" xadvance=\"" << letter.advance << "\" page=\"0\"/>\n";
    out << "    </chars>\n</font>\n";
    return out.str();
}

}  // namespace painter
