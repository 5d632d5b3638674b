/*
 * Reads a bitmap font from its XML description into a table from code points to glyphs, and keeps
 * the registered fonts by name for the whole program. The constructor fills the table once, and
 * glyphFor() looks characters up in it. registerFont() and find() share one static map, so a font
 * must be registered before it can be found.
 */
#include "engine/text/BitmapFont.h"

#include "engine/io/Xml.h"

namespace engine {

namespace {

// The map is created at the first call, so it is ready even if a font is registered during static
// initialisation. std::less<> allows a search by string_view without a temporary string.
std::map<std::string, Ref<const BitmapFont>, std::less<>>& registeredFonts() {
    static std::map<std::string, Ref<const BitmapFont>, std::less<>> fonts;
    return fonts;
}

double numberOr(const XmlElement& element, std::string_view attribute, double fallback) {
    const double number = element.real(attribute);
    return std::isfinite(number) ? number : fallback;
}

}  // namespace

BitmapFont::BitmapFont(const XmlDocument& description, Ref<Texture> picture) : picture_(std::move(picture)) {
    const XmlElement root = description.root();
    // Some tools write the size as a negative number.
    const double size = std::abs(numberOr(root.first("info"), "size", 0));
    // Keeps the size above zero. This must happen before the next line, where a missing baseline
    // falls back to the size.
    size_ = size > 0 ? size : 1;
    baseline_ = numberOr(root.first("common"), "base", size_);
    for (const XmlElement& element : root.all("chars/char")) {
        const auto value = [&](std::string_view name) { return numberOr(element, name, 0); };
        // If an id occurs twice, the later element wins.
        glyphs[static_cast<char32_t>(element.integer("id"))] = {
            {value("x"), value("y"), value("width"), value("height")},
            {value("xoffset"), value("yoffset")},
            value("xadvance")};
    }
}

void BitmapFont::registerFont(std::string_view name, Ref<const BitmapFont> font) {
    registeredFonts()[std::string(name)] = std::move(font);
}

Ref<const BitmapFont> BitmapFont::find(std::string_view name) {
    const auto font = registeredFonts().find(name);
    return font == registeredFonts().end() ? nullptr : font->second;
}

const BitmapFont::Glyph* BitmapFont::glyphFor(char32_t character) const {
    const auto found = glyphs.find(character);
    return found == glyphs.end() ? nullptr : &found->second;
}

}  // namespace engine
