#include "content/painter/Atlas.h"

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <map>
#include <sstream>
#include <stdexcept>

#include "content/painter/Packer.h"

namespace painter {

namespace {

constexpr int MAX_SIDE_PIXELS = 2048;
constexpr int GAP_PIXELS = 2;

struct PixelBox {
    int x, y, width, height;
};

// Returns the part of a picture that has to be stored: the whole picture, or a smaller box around everything
// that is visible.
PixelBox partToStore(const Canvas& canvas) {
    cairo_surface_flush(canvas.surface());
    const std::uint8_t* data = cairo_image_surface_get_data(canvas.surface());
    int stride = cairo_image_surface_get_stride(canvas.surface());
    int left = canvas.width(), right = 0, top = canvas.height(), bottom = 0;
    for (int y = 0; y < canvas.height(); ++y)
        for (int x = 0; x < canvas.width(); ++x)
            if (data[y * stride + x * 4 + 3]) {
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    PixelBox whole{0, 0, canvas.width(), canvas.height()};
    if (right <= left)
        return {0, 0, 1, 1};
    PixelBox part{left, top, right - left, bottom - top};
    // Keep the borders unless more than a quarter of the picture can be cut off. The game stretches the skins
    // of controls, so they must keep their borders, and these are always narrow.
    return part.width * part.height < whole.width * whole.height * 3 / 4 ? part : whole;
}

// Returns the width and all pixels as a text, which is equal only for equal pictures.
std::string pixelText(const Canvas& canvas) {
    int stride = cairo_image_surface_get_stride(canvas.surface());
    const char* data = reinterpret_cast<const char*>(cairo_image_surface_get_data(canvas.surface()));
    return std::to_string(canvas.width()) + ":" +
           std::string(data, std::size_t(stride) * std::size_t(canvas.height()));
}

std::string escapeXml(const std::string& text) {
    std::string result;
    for (char letter : text)
        result += letter == '&'   ? "&amp;"
                  : letter == '"' ? "&quot;"
                  : letter == '<' ? "&lt;"
                                  : std::string(1, letter);
    return result;
}

// Draws one picture on the atlas, with one more pixel on each side. There the outermost pixels of the picture
// are repeated, so that its edge does not become transparent when the game scales it.
void drawOnAtlas(const Canvas& atlas, const Canvas& picture, const PixelBox& part, Spot spot) {
    cairo_t* pen = atlas.pen();
    cairo_set_source_surface(pen, picture.surface(), spot.x - part.x, spot.y - part.y);
    cairo_pattern_set_extend(cairo_get_source(pen), CAIRO_EXTEND_PAD);
    cairo_pattern_set_filter(cairo_get_source(pen), CAIRO_FILTER_NEAREST);
    cairo_rectangle(pen, spot.x - 1, spot.y - 1, part.width + 2, part.height + 2);
    cairo_fill(pen);
}

}  // namespace

Atlas makeAtlas(const std::vector<NamedCanvas>& pictures, const std::string& fileName) {
    std::vector<PixelBox> parts;
    std::vector<Size> sizes;
    std::vector<std::size_t> indexOfPicture(pictures.size()), pictureOfIndex;
    std::map<std::string, std::size_t> indexOfPixels;
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        auto [entry, isNew] = indexOfPixels.insert({pixelText(pictures[i].canvas), sizes.size()});
        indexOfPicture[i] = entry->second;
        if (!isNew)
            continue;
        pictureOfIndex.push_back(i);
        parts.push_back(partToStore(pictures[i].canvas));
        sizes.push_back({parts.back().width, parts.back().height});
    }

    Sheet sheet = packRectangles(sizes, MAX_SIDE_PIXELS, GAP_PIXELS);
    if (sheet.spots.empty() && !pictures.empty())
        throw std::runtime_error(fileName + ": too many pictures for one atlas");
    Canvas canvas(std::max(4, sheet.width), std::max(4, sheet.height));
    for (std::size_t i = 0; i < sizes.size(); ++i)
        drawOnAtlas(canvas, pictures[pictureOfIndex[i]].canvas, parts[i], sheet.spots[i]);

    std::ostringstream description;
    description << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<TextureAtlas imagePath=\"" << fileName
                << "\">\n";
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const PixelBox& part = parts[indexOfPicture[i]];
        Spot spot = sheet.spots[indexOfPicture[i]];
        const Canvas& picture = pictures[i].canvas;
        description << "    <SubTexture name=\"" << escapeXml(pictures[i].name) << "\" x=\"" << spot.x
                    << "\" y=\"" << spot.y << "\" width=\"" << part.width << "\" height=\"" << part.height
                    << '"';
        if (part.width != picture.width() || part.height != picture.height())
            description << " frameX=\"" << -part.x << "\" frameY=\"" << -part.y << "\" frameWidth=\""
                        << picture.width() << "\" frameHeight=\"" << picture.height() << '"';
        description << "/>\n";
    }
    description << "</TextureAtlas>\n";
    return {canvas, description.str()};
}

}  // namespace painter
