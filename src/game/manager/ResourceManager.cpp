/*
 * Makes the text formats and registers the picture fonts that some of them name. The first call of
 * instance() connects the object with hooks(), so features that use these hooks depend on that
 * call. Formats are built from FormatOptions, and sharedFormat() keeps one object for each
 * combination of options, which its callers then share.
 */
#include "game/manager/ResourceManager.h"

#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/text/BitmapFont.h"
#include "game/manager/GameConfig.h"
#include "game/utils/Hooks.h"

namespace game {

namespace {

constexpr const char* SHIPPED_FONTS = "assets/embed/";
// The largest font size for which the small letters are used.
constexpr double MAX_SMALL_FONT_SIZE = 30;

}  // namespace

ResourceManager& ResourceManager::instance() {
    // This object is never destroyed, because the GPU no longer exists at the end of the program.
    static ResourceManager& manager = *[] {
        hooks().assets = [] { return &instance(); };
        hooks().textFor = [](const std::string& key) { return getLanguage(key); };
        return new ResourceManager;
    }();
    return manager;
}

std::string ResourceManager::getLanguage(std::string_view key) {
    return instance().doGetLanguage(key);
}

void ResourceManager::initializeBitmapFont() {
    // Without HD pictures the scale is 2, so that they appear as large as the HD ones at scale 1.
    TEXTURE_SCALE = GameConfig::isHD ? 1 : 2;
    for (const char* name : {"bmpFont30", "bmpFont45", "cardFont25", "cardFont45"})
        addShippedFont(name);
}

void ResourceManager::addShippedFont(const std::string& name) {
    const std::string path = SHIPPED_FONTS + name;
    const std::optional<Bytes> description = Folder::application().read(path + ".fnt");
    if (!description)
        return log("There is no font " + name);
    // A picture file of the font's own is preferred. Otherwise the letters come from the atlas
    // "cardParts", and if they are not there either, the font is not registered.
    Ref<Texture> letters = Folder::application().exists(path + ".png")
                               ? Texture::fromFile(Folder::application().locate(path + ".png"))
                               : getTexture(name, "cardParts");
    if (letters)
        BitmapFont::registerFont(name, make<BitmapFont>(XmlDocument::parse(*description, name), letters));
}

// The key must contain every option that changes the format, or two different formats would share
// one object. The hyphens keep neighbouring numbers apart: size 2 with colour 41 gives "2-41",
// size 24 with colour 1 gives "24-1".
Ref<const TextFormat> ResourceManager::sharedFormat(FormatOptions options) {
    std::string key =
        options.font + '-' + shortestDecimal(options.size) + '-' + std::to_string(options.colour);
    for (const int part :
         {int(options.bold), int(options.italic), int(options.underline), int(options.align)})
        key += '-' + std::to_string(part);
    // The lookup inserts an empty entry for a new key. Because this is a reference, the assignment
    // below fills that entry.
    Ref<const TextFormat>& cachedFormat = formats[key + '-' + shortestDecimal(options.leading)];
    if (!cachedFormat)
        cachedFormat = format(std::move(options));
    return cachedFormat;
}

Ref<const TextFormat> ResourceManager::createBitmapFontTextFormat(double size, Colour colour,
                                                                  bool isCacheable) {
    if (!isCacheable)
        return format({.font = "bmpFont30", .size = size, .colour = colour});
    // Size 30 still uses "bmpFont30"; size 31 uses "bmpFont45".
    return sharedFormat(
        {.font = size <= MAX_SMALL_FONT_SIZE ? "bmpFont30" : "bmpFont45", .size = size, .colour = colour});
}

Ref<const TextFormat> ResourceManager::createTextFormat(double size, Colour colour, bool bold, Align align,
                                                        bool italic, bool underline, double leading,
                                                        bool isCacheable) {
    FormatOptions options{GameConfig::FONT_NAME, size, colour, bold, italic, underline, align, leading};
    return isCacheable ? sharedFormat(std::move(options)) : format(std::move(options));
}

Ref<const TextFormat> ResourceManager::createCardBitmapFontTextFormat(double size, Colour colour) {
    return format(
        {.font = size <= MAX_SMALL_FONT_SIZE ? "cardFont25" : "cardFont45", .size = size, .colour = colour});
}

}  // namespace game
