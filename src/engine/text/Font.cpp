/*
 * Finds font files of the system, opens them with FreeType, measures characters and turns them
 * into pictures. systemFont() takes its fonts from a cache that lasts until the program ends, so
 * references and fallback pointers stay valid. fontFor() must choose the font first, as
 * advanceWidth() and draw() do not look at the fallback. Scalable fonts are drawn from outlines,
 * others from stored colour pictures. Even const calls change the FreeType face and the cached
 * widths, so calls on one font must not overlap.
 */
#include "engine/text/Font.h"

#include <ft2build.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <map>
#include <unordered_map>

#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

#include "engine/core/Log.h"
#include "engine/text/Characters.h"

namespace engine {

namespace {

namespace fs = std::filesystem;

// The width of an emoji at font size 1.
constexpr double EMOJI_WIDTH = 1.15;

FT_Library library() {
    // The library is never released, because the fonts in loadFont() are destroyed at the end of
    // the program and still need it then.
    static FT_Library loaded = [] {
        FT_Library newLibrary = nullptr;
        FT_Init_FreeType(&newLibrary);
        return newLibrary;
    }();
    return loaded;
}

// Returns the path of the first of these font files that is installed, or "". Linux distributions install the
// same fonts in different folders, so all font folders are searched.
std::string findInstalled(std::initializer_list<std::string_view> names) {
    // The folders are read only at the first call. If two contain the same file name, the path
    // found first is kept.
    static const std::map<std::string, std::string, std::less<>> installed = [] {
        std::map<std::string, std::string, std::less<>> files;
        for (const char* folder : {"/usr/share/fonts", "/usr/local/share/fonts", "/system/fonts",
                                   "/System/Library/Fonts", "/Library/Fonts"}) {
            std::error_code problem;
            fs::recursive_directory_iterator entry(folder, problem), end;
            for (; !problem && entry != end; entry.increment(problem))
                files.emplace(entry->path().filename().string(), entry->path().string());
        }
        return files;
    }();
    for (const std::string_view name : names)
        if (const auto file = installed.find(name); file != installed.end())
            return file->second;
    return {};
}

struct FontFiles {
    std::string regular;
    std::string bold;
};

// The names are in order of preference. Both lists are searched separately, so the two files can
// belong to different families, and either path can be empty.
FontFiles systemFontFiles() {
    return {findInstalled({"NotoSansCJK-Regular.ttc", "NotoSansCJKsc-Regular.otf", "NotoSansSC-Regular.otf",
                           "PingFang.ttc", "STHeiti Light.ttc", "wqy-microhei.ttc"}),
            findInstalled({"NotoSansCJK-Bold.ttc", "NotoSansCJKsc-Bold.otf", "NotoSansSC-Bold.otf",
                           "STHeiti Medium.ttc"})};
}

// The fallback is not part of the key: it counts only when a font is first loaded, and later calls
// get that same font.
const Font& loadFont(const std::string& file, const Font* fallback, bool isArtificialBold = false) {
    static std::map<std::pair<std::string, bool>, std::unique_ptr<Font>> fonts;
    auto& font = fonts[{file, isArtificialBold}];
    if (!font)
        font = std::make_unique<Font>(file, fallback, isArtificialBold);
    return *font;
}

// An emoji font contains its pictures in only one size, so they must be scaled. Each new pixel is the average
// of the old pixels that it covers.
Picture scaledPicture(const FT_Bitmap& bitmap, double factor) {
    Picture scaled(std::max(1, static_cast<int>(std::lround(bitmap.width * factor))),
                   std::max(1, static_cast<int>(std::lround(bitmap.rows * factor))));
    auto* pixel = scaled.pixels.data();
    for (int y = 0; y < scaled.height; ++y) {
        const unsigned top = y * bitmap.rows / scaled.height;
        // At least one row is read, otherwise enlarging a picture would divide by zero. When 10
        // rows shrink to 4, the new rows cover the old rows 0-1, 2-4, 5-6 and 7-9.
        const unsigned bottom = std::max(top + 1, (y + 1) * bitmap.rows / scaled.height);
        for (int x = 0; x < scaled.width; ++x, pixel += 4) {
            const unsigned left = x * bitmap.width / scaled.width;
            const unsigned right = std::max(left + 1, (x + 1) * bitmap.width / scaled.width);
            unsigned sum[4] = {};
            for (unsigned row = top; row < bottom; ++row)
                for (unsigned byte = left * 4; byte < right * 4; ++byte)
                    sum[byte % 4] += bitmap.buffer[row * bitmap.pitch + byte];
            const unsigned count = (bottom - top) * (right - left);
            // The font stores blue first, but a Picture stores red first.
            constexpr int SOURCE_CHANNELS[] = {2, 1, 0, 3};
            for (int channel = 0; channel < 4; ++channel)
                pixel[channel] = static_cast<std::uint8_t>(sum[SOURCE_CHANNELS[channel]] / count);
        }
    }
    return scaled;
}

}  // namespace

struct Font::Face {
    FT_Face handle = nullptr;
    // The results of advanceWidth(). Every character of every text needs them, and reading them from the file
    // is slow.
    mutable std::unordered_map<char32_t, double> advances;
};

const Font& Font::systemFont(bool bold) {
    static const Font& emoji =
        loadFont(findInstalled({"NotoColorEmoji.ttf", "Apple Color Emoji.ttc"}), nullptr);
    static const FontFiles files = systemFontFiles();
    const bool hasBold = !files.bold.empty();
    return loadFont(bold && hasBold ? files.bold : files.regular, &emoji, bold && !hasBold);
}

// A font file can contain variants for several languages, which write some characters differently. The
// constructor chooses the variant for simplified Chinese, or the first variant if there is none.
Font::Font(const std::string& file, const Font* fallback, bool isArtificialBold)
    : face(std::make_unique<Face>()), fallback(fallback), isArtificialBold(isArtificialBold) {
    FT_Long faceCount = 1;
    for (FT_Long i = 0; i < faceCount; ++i) {
        FT_Face candidate = nullptr;
        if (FT_New_Face(library(), file.c_str(), i, &candidate))
            break;
        faceCount = candidate->num_faces;
        const std::string_view family = candidate->family_name ? candidate->family_name : "";
        const bool isChinese = family.ends_with(" SC");
        // The first variant is kept until one for simplified Chinese replaces it. With families
        // ending in JP, KR and SC, the second is released at once, and the third replaces the
        // first and ends the search.
        if (face->handle && !isChinese) {
            FT_Done_Face(candidate);
            continue;
        }
        if (face->handle)
            FT_Done_Face(face->handle);
        face->handle = candidate;
        if (isChinese)
            break;
    }
    if (!face->handle && fallback)
        log("No font can be read from '" + file + "'");
}

Font::~Font() {
    if (face->handle)
        FT_Done_Face(face->handle);
}

const Font& Font::fontFor(char32_t character) const {
    // FreeType returns index 0 for a character that the font lacks. If neither font has it, this
    // font is used.
    const auto has = [&](const Font* font) {
        return font->face->handle && FT_Get_Char_Index(font->face->handle, character);
    };
    return !fallback || has(this) || !has(fallback) ? *this : *fallback;
}

double Font::advanceWidth(char32_t character) const {
    // The new entry starts at 0, and this width is kept if FreeType can't read the advance.
    const auto [entry, isNew] = face->advances.try_emplace(character, 0.0);
    if (!isNew)
        return entry->second;
    FT_Fixed units = 0;
    const unsigned glyph = face->handle ? FT_Get_Char_Index(face->handle, character) : 0;
    // Without a font, "A" gets half the font size and U+4E2D the full size, so that a text still
    // has a layout.
    if (!face->handle)
        entry->second = character < 0x2E80 ? 0.5 : 1;
    else if (!FT_IS_SCALABLE(face->handle))
        entry->second = EMOJI_WIDTH;
    else if (!FT_Get_Advance(face->handle, glyph, FT_LOAD_NO_SCALE, &units))
        entry->second = static_cast<double>(units) / face->handle->units_per_EM;
    return entry->second;
}

GlyphBitmap Font::draw(char32_t character, double pixels, double shift, bool italic) const {
    if (!face->handle)
        return {};
    const unsigned glyph = FT_Get_Char_Index(face->handle, character);
    return FT_IS_SCALABLE(face->handle) ? drawOutline(glyph, pixels, shift, italic)
                                        : drawPicture(glyph, pixels);
}

// The outline is adjusted to whole pixels only vertically. So horizontal lines are sharp, and every character
// keeps its width.
GlyphBitmap Font::drawOutline(unsigned glyph, double pixels, double shift, bool italic) const {
    FT_GlyphSlot slot = face->handle->glyph;
    // FreeType counts in 64ths of a pixel here, since a point equals a pixel at 72 dpi: size 12.25
    // becomes 784.
    const auto size = static_cast<FT_F26Dot6>(std::lround(pixels * 64));
    if (FT_Set_Char_Size(face->handle, 0, size, 72, 72) ||
        FT_Load_Glyph(face->handle, glyph, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP))
        return {};
    // The lines grow by about 1/24 of the font size, which is one pixel at size 24. advanceWidth()
    // does not include this.
    if (isArtificialBold)
        FT_Outline_Embolden(&slot->outline, size / 24);
    if (italic) {
        // The numbers are fractions of 0x10000, so 0x3800 is 0.21875: a point 32 pixels above the
        // baseline moves 7 pixels to the right.
        const FT_Matrix slanted{0x10000, 0x3800, 0, 0x10000};
        FT_Outline_Transform(&slot->outline, &slanted);
    }
    FT_Outline_Translate(&slot->outline, std::lround(shift * 64), 0);
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL))
        return {};
    const FT_Bitmap& source = slot->bitmap;
    GlyphBitmap bitmap{Picture(static_cast<int>(source.width), static_cast<int>(source.rows)),
                       slot->bitmap_left, -slot->bitmap_top, false};
    auto pixel = bitmap.picture.pixels.begin();
    // Red, green, blue and alpha all get the coverage, which gives white with premultiplied alpha.
    // Rows are found through the pitch, as they can be padded.
    for (unsigned row = 0; row < source.rows; ++row)
        for (unsigned column = 0; column < source.width; ++column)
            pixel = std::fill_n(pixel, 4, source.buffer[row * source.pitch + column]);
    return bitmap;
}

GlyphBitmap Font::drawPicture(unsigned glyph, double pixels) const {
    FT_GlyphSlot slot = face->handle->glyph;
    // The size must be selected before the glyph is loaded. scaledPicture() needs four bytes per
    // pixel, and the scale divides by the width, so other bitmaps give an empty result.
    if (FT_Select_Size(face->handle, 0) || FT_Load_Glyph(face->handle, glyph, FT_LOAD_COLOR) ||
        slot->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA || slot->bitmap.width == 0)
        return {};
    GlyphBitmap bitmap{scaledPicture(slot->bitmap, pixels * EMOJI_WIDTH / slot->bitmap.width), 0, 0, true};
    // The lower edge lies 0.12 of the font size below the baseline. At size 25, a picture 29
    // pixels high gets 3 - 29 = -26.
    bitmap.top = static_cast<int>(std::lround(pixels * 0.12)) - bitmap.picture.height;
    return bitmap;
}

}  // namespace engine
