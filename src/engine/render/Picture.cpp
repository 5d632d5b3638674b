/*
 * Turns picture files into pictures in memory, and writes such pictures as PNG files.
 * Picture::load reads a file and passes it to decode, which chooses a decoder by the first bytes:
 * KTX data is copied as it is, PNG goes through libpng, and JPEG and WebP go through SDL_image.
 * The size is checked in the header before memory for the pixels is reserved. Colours from PNG,
 * JPEG and WebP files are multiplied by alpha after decoding, and save divides them again. A file
 * that can't be decoded ends in refusePicture, which logs the reason and returns an empty picture.
 */
#include "engine/render/Picture.h"

#include <SDL.h>
#include <SDL_image.h>
#include <png.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/core/Log.h"
#include "engine/render/Gpu.h"

namespace engine {

namespace {

// Larger pictures are refused. Many GPUs can't draw them, and no picture of the game is nearly as large.
constexpr int MAX_SIDE_PIXELS = 8192;

constexpr std::uint8_t KTX_START[] = {0xAB, 'K', 'T', 'X', ' ', '1', '1', 0xBB, '\r', '\n', 0x1A, '\n'};

// decodeKtx copies the beginning of the file straight into this struct, so the order and the types
// of the fields must stay. The 12 bytes and 13 numbers of 4 bytes make 64 bytes without padding.
struct KtxHeader {
    std::uint8_t start[12];
    std::uint32_t endianness, type, typeSize, format, internalFormat, baseFormat;
    std::uint32_t width, height, depth, arrayElements, faces, levels, keyValueBytes;
};

// The values of `format` and `type` in an uncompressed KTX file.
constexpr std::uint32_t KTX_RGBA = 0x1908;
constexpr std::uint32_t KTX_BYTES = 0x1401;

struct SurfaceCloser {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, SurfaceCloser>;

Picture refusePicture(std::string_view name, std::string_view reason) {
    log("picture '" + std::string(name) + "' is left out: " + std::string(reason));
    return {};
}

// The parameters have 64 bits so that unsigned numbers from a header, even 4294967295, arrive
// unchanged. Zero is refused too.
bool isReasonableSize(std::int64_t width, std::int64_t height) {
    return width > 0 && height > 0 && width <= MAX_SIDE_PIXELS && height <= MAX_SIDE_PIXELS;
}

// The length is checked first, so decodeKtx can copy a whole header without a check of its own.
bool isKtx(const Bytes& file) {
    return file.size() >= sizeof(KtxHeader) && std::memcmp(file.data(), KTX_START, sizeof KTX_START) == 0;
}

// A KTX file can contain the picture in several sizes. Only the first and largest one is read.
Picture decodeKtx(const Bytes& file, std::string_view name) {
    KtxHeader header;
    std::memcpy(&header, file.data(), sizeof header);
    // No number of the header is converted, so a file in the other byte order must be refused
    // here. Volumes, texture arrays and cube maps are refused too.
    if (header.endianness != 0x04030201 || !isReasonableSize(header.width, header.height) ||
        header.depth > 1 || header.arrayElements || header.faces != 1)
        return refusePicture(name, "not a plain KTX picture");
    // The sum has 64 bits, so it can't overflow even with the largest keyValueBytes.
    std::uint64_t position = sizeof header + std::uint64_t(header.keyValueBytes);
    std::uint32_t size = 0;
    if (position + sizeof size > file.size())
        return refusePicture(name, "cut off");
    std::memcpy(&size, file.data() + position, sizeof size);
    position += sizeof size;
    // The check above ensures that position is at most file.size(), so this subtraction can't wrap
    // around.
    if (size > file.size() - position)
        return refusePicture(name, "cut off");

    Picture picture;
    picture.width = static_cast<int>(header.width);
    picture.height = static_cast<int>(header.height);
    // In KTX files, a type of 0 marks compressed data.
    const bool isPlain = header.type != 0;
    // The number of bytes must match exactly, because Picture::pixel calculates positions from
    // width and height alone. For example, 8192 x 8192 pixels need 268435456 bytes.
    if (isPlain && (header.type != KTX_BYTES || header.format != KTX_RGBA ||
                    size != std::uint64_t(header.width) * header.height * 4))
        return refusePicture(name, "unknown kind of pixels");
    if (!isPlain && header.internalFormat == 0)
        return refusePicture(name, "compressed in no format");
    picture.compression = isPlain ? 0 : header.internalFormat;
    const auto first = file.begin() + static_cast<std::ptrdiff_t>(position);
    picture.pixels.assign(first, first + size);
    return picture;
}

// Bytes after the end of the file count as 0, so callers may ask for positions that don't exist.
// The result is limited to INT32_MAX, so a large unsigned number doesn't become negative. Example:
// the bytes 0x02 0x80 give 2 * 256 + 128 = 640.
int readBigEndian(const Bytes& file, std::size_t position, int bytes) {
    std::uint32_t number = 0;
    for (int i = 0; i < bytes; ++i, ++position)
        number = number << 8 | (position < file.size() ? file[position] : 0);
    return static_cast<int>(std::min<std::uint32_t>(number, INT32_MAX));
}

// Walks from segment to segment, beginning after the two bytes of the start marker, until a frame
// header tells the size. A file without one is refused.
bool isReasonableJpeg(const Bytes& file) {
    for (std::size_t position = 2; position + 9 < file.size() && file[position] == 0xFF;) {
        const int marker = file[position + 1];
        if (marker == 0xFF) {  // a fill byte
            ++position;
            continue;
        }
        // These markers have no length, so this check can't find the next marker. Refuse the file.
        if (marker < 0xC0 || (marker >= 0xD0 && marker <= 0xD9))
            return false;
        // C4, C8 and CC lie among the frame markers, but don't begin a frame: C4, for example,
        // contains Huffman tables.
        const bool isFrame =
            marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        // The marker and the length take two bytes each and the precision takes one, so the height
        // is at 5 and the width at 7.
        if (isFrame)
            return isReasonableSize(readBigEndian(file, position + 7, 2),
                                    readBigEndian(file, position + 5, 2));
        // The length counts its own two bytes, but not the two of the marker. A length of 16
        // therefore moves the position by 18. Even a damaged length of 0 moves it by 2, so the
        // loop always ends.
        position += 2 + static_cast<std::size_t>(readBigEndian(file, position + 2, 2));
    }
    return false;
}

// Reads from the last byte to the first. Unlike readBigEndian, this doesn't check the end of the
// file: the caller must do it. isReasonableWebp asks for 30 bytes, and its farthest read ends at
// byte 29.
std::uint32_t readLittleEndian(const Bytes& file, std::size_t position, std::size_t bytes) {
    std::uint32_t number = 0;
    while (bytes-- > 0)
        number = number << 8 | file[position + bytes];
    return number;
}

// The first chunk contains the size. Its position depends on the kind of file: extended ("X"), lossless ("L")
// or lossy.
bool isReasonableWebp(const Bytes& file) {
    constexpr std::uint32_t SIDE_MASK = 0x3FFF;
    if (file.size() < 30)
        return false;
    // Byte 15 is the last letter of the first chunk's name. Extended and lossless files store each
    // side minus one, so a stored 639 means 640 pixels. Lossy files store the side itself in the
    // lower 14 bits.
    if (file[15] == 'X')
        return isReasonableSize(readLittleEndian(file, 24, 3) + 1, readLittleEndian(file, 27, 3) + 1);
    if (file[15] == 'L')
        return isReasonableSize((readLittleEndian(file, 21, 4) & SIDE_MASK) + 1,
                                (readLittleEndian(file, 21, 4) >> 14 & SIDE_MASK) + 1);
    return isReasonableSize(readLittleEndian(file, 26, 2) & SIDE_MASK,
                            readLittleEndian(file, 28, 2) & SIDE_MASK);
}

// The caller owns the returned surface. The reader stays open after loading, so it is closed here
// in each case.
SDL_Surface* decodeSurface(const Bytes& file) {
    SDL_RWops* reader = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    SDL_Surface* surface = nullptr;
    // Set in advance, because decode logs SDL's error text even if no decoder accepts the file.
    SDL_SetError("neither KTX nor PNG, JPEG or WebP of a reasonable size");
    if (IMG_isJPG(reader) && isReasonableJpeg(file))
        surface = IMG_LoadJPG_RW(reader);
    else if (IMG_isWEBP(reader) && isReasonableWebp(file))
        surface = IMG_LoadWEBP_RW(reader);
    // SDL returns no reader for an empty file.
    if (reader)
        SDL_RWclose(reader);
    return surface;
}

// Calculates colour * alpha / 255, rounded, without a division. Example: for colour 200 and alpha
// 128, the product is 25728, and (25728 + 100) >> 8 is 100. A colour of 255 with alpha 255 stays
// 255.
std::uint8_t multiplied(unsigned colour, unsigned alpha) {
    const unsigned product = colour * alpha + 128;
    return static_cast<std::uint8_t>((product + (product >> 8)) >> 8);
}

void multiplyByAlpha(Picture::Pixels& pixels) {
    for (std::size_t i = 0; i + 3 < pixels.size(); i += 4) {
        const unsigned alpha = pixels[i + 3];
        if (alpha == 255)
            continue;
        for (std::size_t channel = 0; channel < 3; ++channel)
            pixels[i + channel] = multiplied(pixels[i + channel], alpha);
    }
}

// Reverses multiplyByAlpha as far as rounding allows: 200 with alpha 128 was stored as 100 and
// becomes (25500 + 64) / 128 = 199. Alpha 0 is skipped, as it would divide by zero. The limit of
// 255 catches colours that are greater than their alpha.
void divideByAlpha(Picture::Pixels& pixels) {
    for (std::size_t i = 0; i + 3 < pixels.size(); i += 4) {
        const unsigned alpha = pixels[i + 3];
        if (alpha == 255 || alpha == 0)
            continue;
        for (std::size_t channel = 0; channel < 3; ++channel)
            pixels[i + channel] =
                static_cast<std::uint8_t>(std::min(255u, (pixels[i + channel] * 255u + alpha / 2) / alpha));
    }
}

/// Returns a picture whose pixels have no values yet: the caller must write all of them.
Picture pictureWithoutValues(int width, int height) {
    Picture picture;
    picture.width = width;
    picture.height = height;
    picture.pixels.resize(std::size_t(width) * std::size_t(height) * 4);
    return picture;
}

// The surface must have four bytes per pixel in RGBA order; decode converts it before. The rows
// are copied one by one because SDL may pad them, so that pitch is larger than rowBytes.
Picture fromSurface(SDL_Surface& surface) {
    Picture picture = pictureWithoutValues(surface.w, surface.h);
    const std::size_t rowBytes = static_cast<std::size_t>(surface.w) * 4;
    for (int y = 0; y < surface.h; ++y)
        std::memcpy(picture.pixels.data() + rowBytes * static_cast<std::size_t>(y),
                    static_cast<const std::uint8_t*>(surface.pixels) + std::ptrdiff_t(surface.pitch) * y,
                    rowBytes);
    multiplyByAlpha(picture.pixels);
    return picture;
}

bool isPng(const Bytes& file) {
    return file.size() > 8 && png_sig_cmp(file.data(), 0, 8) == 0;
}

// Most pictures of the game are PNG files, also the largest ones. So they are decoded without an extra copy.
Picture decodePng(const Bytes& file, std::string_view name) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, file.data(), file.size()))
        return refusePicture(name, image.message);
    // A small damaged file could otherwise fill the whole memory.
    if (!isReasonableSize(image.width, image.height)) {
        // png_image_finish_read would release libpng's memory, but this path doesn't reach it.
        // When a libpng call fails, it has already released the memory itself.
        png_image_free(&image);
        return refusePicture(name, "absurd size");
    }
    image.format = PNG_FORMAT_RGBA;
    // Without this flag, a picture with 16 bits per colour would become too bright if it doesn't tell its gamma.
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB;
    Picture picture = pictureWithoutValues(static_cast<int>(image.width), static_cast<int>(image.height));
    // A row stride of 0 means rows without gaps, which is how pictureWithoutValues reserves them.
    if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), 0, nullptr))
        return refusePicture(name, image.message);
    multiplyByAlpha(picture.pixels);
    return picture;
}

}  // namespace

// The explicit 0 is necessary: without a value, UnclearedAllocator would leave the bytes undefined
// instead of transparent.
Picture::Picture(int width, int height)
    : width(width), height(height), pixels(static_cast<std::size_t>(width) * height * 4, 0) {
}

std::uint32_t Picture::pixel(int x, int y) const {
    if (x < 0 || y < 0 || x >= width || y >= height || compression)
        return 0;
    // In a picture that is 10 pixels wide, pixel (3, 2) begins at byte (2 * 10 + 3) * 4 = 92.
    const std::uint8_t* bytes = pixels.data() + (static_cast<std::size_t>(y) * width + x) * 4;
    return std::uint32_t(bytes[0]) << 24 | std::uint32_t(bytes[1]) << 16 | std::uint32_t(bytes[2]) << 8 |
           bytes[3];
}

Picture Picture::decode(Bytes file, std::string_view name) {
    if (isKtx(file))
        return decodeKtx(file, name);
    if (isPng(file))
        return decodePng(file, name);
    Surface pixels(decodeSurface(file));
    if (!pixels)
        return refusePicture(name, SDL_GetError());
    if (!isReasonableSize(pixels->w, pixels->h))
        return refusePicture(name, "absurd size");
    // fromSurface needs this format. The new surface is made before reset frees the old one. If
    // the conversion fails, the pointer becomes null and the picture is refused below.
    if (pixels->format->format != SDL_PIXELFORMAT_RGBA32)
        pixels.reset(SDL_ConvertSurfaceFormat(pixels.get(), SDL_PIXELFORMAT_RGBA32, 0));
    return pixels ? fromSurface(*pixels) : refusePicture(name, SDL_GetError());
}

Picture Picture::load(const std::string& path) {
    std::error_code error;
    const std::uintmax_t size = std::filesystem::file_size(path, error);
    Bytes content(error ? 0 : size);
    std::ifstream file(path, std::ios::binary);
    // Reading also fails if the file turns out shorter than its reported size, so no partly filled
    // content is decoded.
    if (error || !file.read(reinterpret_cast<char*>(content.data()), std::streamsize(content.size())))
        return refusePicture(path, "no such file");
    return decode(content, path);
}

Picture Picture::loadSizeOnly(const std::string& path) {
    // The signature takes 8 bytes, and the length and the name of the first chunk take 4 each, so
    // the width begins at 16.
    constexpr std::size_t WIDTH_POSITION = 16, HEIGHT_POSITION = 20, HEADER_BYTES = 24;
    if (!gpu::isStartDelayed())
        return {};
    Bytes header(HEADER_BYTES);
    std::ifstream file;
    // Without a buffer, the stream reads just the 24 bytes instead of a whole block. This must
    // happen before the file is opened, because some standard libraries ignore it afterwards.
    file.rdbuf()->pubsetbuf(nullptr, 0);
    file.open(path, std::ios::binary);
    if (!file.read(reinterpret_cast<char*>(header.data()), HEADER_BYTES) || !isPng(header))
        return {};
    Picture picture;
    picture.width = readBigEndian(header, WIDTH_POSITION, 4);
    picture.height = readBigEndian(header, HEIGHT_POSITION, 4);
    return isReasonableSize(picture.width, picture.height) ? picture : Picture();
}

bool Picture::save(const std::string& path) const {
    if (isEmpty() || compression)
        return false;
    // An error needs no handling here: if the folder is missing, writing the file fails and the
    // function returns false.
    std::error_code ignored;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    // PNG stores colours that are not multiplied by alpha. The division works on a copy, so the
    // picture itself stays premultiplied.
    Pixels plain = pixels;
    divideByAlpha(plain);
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    return png_image_write_to_file(&image, path.c_str(), 0, plain.data(), 0, nullptr);
}

}  // namespace engine
