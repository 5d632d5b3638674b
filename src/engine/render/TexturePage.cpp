#include "engine/render/TexturePage.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>
#include <cstring>

#include "engine/core/Log.h"
#include "engine/render/Gpu.h"

namespace engine {

namespace {

void uploadTransparentPixel() {
    const std::uint32_t transparent = 0;
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &transparent);
}

// If the GPU does not support this compressed format, a transparent pixel is sent instead.
void uploadCompressed(const Picture& picture) {
    while (glGetError() != GL_NO_ERROR) {
    }
    glCompressedTexImage2D(GL_TEXTURE_2D, 0, picture.compression, picture.width, picture.height, 0,
                           static_cast<GLsizei>(picture.pixels.size()), picture.pixels.data());
    if (glGetError() == GL_NO_ERROR)
        return;
    log("the GPU refuses compressed pixels of format " + std::to_string(picture.compression));
    uploadTransparentPixel();
}

// Returns how wide or high the texture is for a picture that is so wide or high. Without a GPU, the driver
// would compile each shader again for a power of two, which takes longer than a frame. So such a texture gets
// one more column or row.
int textureSideFor(int pictureSide) {
    return pictureSide + (gpu::isSlow() && std::has_single_bit(unsigned(pictureSide)));
}

// Sends a part of a picture to the current texture, which already has its size. There, the part lies further
// to the right by `shiftX`, and lower by `shiftY`. If the texture stores BGRA, the pixels are converted in
// strips of a few rows, so that no second copy of the picture is needed.
void uploadPart(const Picture& picture, int x, int y, int width, int height, int shiftX = 0, int shiftY = 0) {
    constexpr int STRIP_ROWS = 32;
    const auto rowStart = [&](int row) {
        return picture.pixels.data() + (std::ptrdiff_t(row) * picture.width + x) * 4;
    };
    if (!gpu::isBlueFirst()) {
        glPixelStorei(GL_UNPACK_ROW_LENGTH, picture.width);
        glTexSubImage2D(GL_TEXTURE_2D, 0, x + shiftX, y + shiftY, width, height, GL_RGBA, GL_UNSIGNED_BYTE,
                        rowStart(y));
        glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
        return;
    }
    std::vector<std::uint32_t> strip(std::size_t(width) * std::size_t(std::min(STRIP_ROWS, height)));
    for (int top = y; top < y + height; top += STRIP_ROWS) {
        const int rows = std::min(STRIP_ROWS, y + height - top);
        for (int row = 0; row < rows; ++row)
            std::memcpy(&strip[std::size_t(row) * std::size_t(width)], rowStart(top + row),
                        std::size_t(width) * 4);
        for (std::uint32_t& pixel : strip)
            pixel = (pixel & 0xFF00FF00) | std::rotl(pixel & 0x00FF00FF, 16);
        glTexSubImage2D(GL_TEXTURE_2D, 0, x + shiftX, top + shiftY, width, rows, gpu::BGRA, GL_UNSIGNED_BYTE,
                        strip.data());
    }
}

void uploadPlain(const Picture& picture, const std::array<int, 2>& textureSize) {
    const auto [textureWidth, textureHeight] = textureSize;
    const unsigned format = gpu::isBlueFirst() ? gpu::BGRA : GL_RGBA;
    glTexImage2D(GL_TEXTURE_2D, 0, GLint(format), textureWidth, textureHeight, 0, format, GL_UNSIGNED_BYTE,
                 nullptr);
    // The additional column and row repeat the edge of the picture.
    for (int shiftX = textureWidth - picture.width; shiftX >= 0; --shiftX)
        for (int shiftY = textureHeight - picture.height; shiftY >= 0; --shiftY) {
            const int x = shiftX ? picture.width - 1 : 0, y = shiftY ? picture.height - 1 : 0;
            uploadPart(picture, x, y, picture.width - x, picture.height - y, shiftX, shiftY);
        }
}

}  // namespace

TexturePage::TexturePage(Picture picture) : TexturePage(std::move(picture), nullptr) {
}

TexturePage::TexturePage(Picture newPicture, std::function<Picture()> loadPixels)
    : size{newPicture.width, newPicture.height},
      pixels_(std::move(newPicture)),
      loadPixels(std::move(loadPixels)) {
}

TexturePage::~TexturePage() {
    freePixels();
}

void TexturePage::writePart(int x, int y, const Picture& part) {
    if (isDisposed() || loadPixels || pixels_.compression || x < 0 || y < 0 || x + part.width > size[0] ||
        y + part.height > size[1])
        return;
    const auto rowBytes = static_cast<std::ptrdiff_t>(part.width) * 4;
    for (int partRow = 0; partRow < part.height; ++partRow)
        std::copy_n(part.pixels.begin() + rowBytes * partRow, rowBytes,
                    pixels_.pixels.begin() + (std::ptrdiff_t(y + partRow) * size[0] + x) * 4);
    const auto neighbour = std::ranges::find(changes, y, &Part::y);
    if (neighbour == changes.end()) {
        changes.push_back({x, y, part.width, part.height});
        return;
    }
    const int right = std::max(neighbour->x + neighbour->width, x + part.width);
    neighbour->x = std::min(neighbour->x, x);
    neighbour->width = right - neighbour->x;
    neighbour->height = std::max(neighbour->height, part.height);
}

unsigned TexturePage::prepare() const {
    if (isDisposed() || isAwaitingPixels || !gpu::contextNumber() || gpu::isStartDelayed())
        return 0;
    if (contextNumber != gpu::contextNumber())
        upload();
    else if (!changes.empty())
        uploadChanges();
    return handle;
}

void TexturePage::unload() {
    if (!loadPixels)
        return;
    freePixels();
    contextNumber = 0;
}

void TexturePage::awaitPixels() {
    isAwaitingPixels = true;
}

void TexturePage::fillPage(Picture pixels) {
    if (isDisposed())
        return;
    freePixels();
    if (!pixels.isEmpty()) {
        size[0] = pixels.width;
        size[1] = pixels.height;
    }
    pixels_ = std::move(pixels);
    isAwaitingPixels = false;
    contextNumber = 0;
    prepare();
}

void TexturePage::upload() const {
    gpu::recordUpload();
    if (pixels_.pixels.empty() && loadPixels)
        pixels_ = loadPixels();
    contextNumber = gpu::contextNumber();
    handle = 0;
    changes.clear();
    if (pixels_.isEmpty())
        return;
    glGenTextures(1, &handle);
    glBindTexture(GL_TEXTURE_2D, handle);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    textureSize = {pixels_.width, pixels_.height};
    if (pixels_.compression) {
        uploadCompressed(pixels_);
    } else {
        std::ranges::transform(textureSize, textureSize.begin(), textureSideFor);
        uploadPlain(pixels_, textureSize);
    }
    if (gpu::isSlow())
        opaquePixels_ = OpaquePixels(pixels_);
    if (loadPixels)
        pixels_ = {};
}

void TexturePage::uploadChanges() const {
    opaquePixels_ = {};
    glBindTexture(GL_TEXTURE_2D, handle);
    for (const Part& part : changes)
        uploadPart(pixels_, part.x, part.y, part.width, part.height);
    changes.clear();
}

void TexturePage::freePixels() {
    if (contextNumber == gpu::contextNumber())
        gpu::dropTexture(handle);
    handle = 0;
    pixels_ = {};
    opaquePixels_ = {};
}

void TexturePage::onDispose() {
    freePixels();
    Object::onDispose();
}

}  // namespace engine
