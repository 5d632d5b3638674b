/*
 * Judges texts by the pixels that were really drawn. findFaintWords() goes through the visible
 * objects and hands each non-empty text to contrastOf(), which splits the pixels in the text's
 * rectangle into text and background by their colour. Positions are read from the stage during the
 * call, so the picture must show the stage as it is then.
 */
#include "visits/FaintWords.h"

#include <cmath>

#include "engine/text/Text.h"
#include "visits/Visitor.h"

using namespace engine;

namespace {

constexpr double MIN_CONTRAST = 4.5;
/// A text counts as visible if at least this number of pixels have almost its colour. Otherwise it is hidden,
/// dimmed or cut off.
constexpr int MIN_TEXT_PIXELS = 12;

int colourPart(std::uint32_t colour, int part) {
    return int(colour >> (8 * part)) & 0xff;
}

double luminance(std::uint32_t colour) {
    // Ordered blue, green, red, because part 0 of a colour is its lowest byte. The weights add up
    // to 1, so white gives 1 and black gives 0.
    constexpr double WEIGHTS[] = {0.0722, 0.7152, 0.2126};
    double sum = 0;
    for (int part = 0; part < 3; ++part)
        sum += WEIGHTS[part] * std::pow(colourPart(colour, part) / 255.0, 2.2);
    return sum;
}

bool isAlike(std::uint32_t first, std::uint32_t second) {
    constexpr int TOLERANCE = 36;
    int difference = 0;
    for (int part = 0; part < 3; ++part)
        difference += std::abs(colourPart(first, part) - colourPart(second, part));
    return difference < TOLERANCE;
}

/// Returns the contrast between a text and its background, or 21 if the text is not visible.
double contrastOf(const Text& text, const Picture& picture, double scale) {
    const Rect bounds = text.contentBounds();
    const Point from = text.toStage({bounds.x, bounds.y}),
                to = text.toStage({bounds.right(), bounds.bottom()});
    int textPixels = 0;
    std::vector<double> backgroundLuminances;
    // The limits keep pixel() inside the picture. The shift drops the lowest byte of a pixel, so
    // that the rest lines up with the colour of the text format.
    for (int y = std::max(0, int(from.y * scale)); y < std::min<double>(picture.height, to.y * scale); ++y)
        for (int x = std::max(0, int(from.x * scale)); x < std::min<double>(picture.width, to.x * scale); ++x)
            if (const std::uint32_t pixel = picture.pixel(x, y) >> 8; isAlike(pixel, text.format()->colour))
                ++textPixels;
            else
                backgroundLuminances.push_back(luminance(pixel));
    if (textPixels < MIN_TEXT_PIXELS || backgroundLuminances.empty())
        return 21;
    // Puts the median in its place without a full sort. Of 4 values, it is the one at index 2. The
    // median ignores a few odd pixels, such as the soft edges of letters.
    std::ranges::nth_element(backgroundLuminances,
                             backgroundLuminances.begin() + std::ssize(backgroundLuminances) / 2);
    const auto [dark, light] = std::minmax(
        {luminance(text.format()->colour), backgroundLuminances[backgroundLuminances.size() / 2]});
    // Black and white give 1.05 / 0.05 = 21, equal luminances give 1.
    return (light + 0.05) / (dark + 0.05);
}

}  // namespace

std::vector<FaintWord> findFaintWords(const Picture& picture, Container& stage) {
    std::vector<FaintWord> faint;
    for (const auto& object : Visitor::visibleObjects(stage))
        if (const auto* text = dynamic_cast<const Text*>(object.get()); text && !text->text().empty())
            if (const double contrast = contrastOf(*text, picture, picture.width / stage.width());
                contrast < MIN_CONTRAST)
                faint.push_back({text->text(), contrast});
    return faint;
}
