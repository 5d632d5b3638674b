#include "engine/text/BitmapFont.h"

#include "engine/io/Xml.h"

namespace engine {

namespace {

std::map<std::string, Ref<const BitmapFont>, std::less<>>& known() {
    static std::map<std::string, Ref<const BitmapFont>, std::less<>> fonts;
    return fonts;
}

double numberOr(const XmlElement& element, std::string_view attribute, double otherwise) {
    const double number = element.real(attribute);
    return std::isfinite(number) ? number : otherwise;
}

}  // namespace

BitmapFont::BitmapFont(const XmlDocument& description, Ref<Texture> picture) : letters(std::move(picture)) {
    const XmlElement root = description.root();
    // Some tools write the size as a negative number.
    const double size = std::abs(numberOr(root.first("info"), "size", 0));
    ownSize = size > 0 ? size : 1;
    base = numberOr(root.first("common"), "base", ownSize);
    for (const XmlElement& letter : root.all("chars/char")) {
        const auto value = [&](std::string_view name) { return numberOr(letter, name, 0); };
        painted[static_cast<char32_t>(letter.integer("id"))] = {
            {value("x"), value("y"), value("width"), value("height")},
            {value("xoffset"), value("yoffset")},
            value("xadvance")};
    }
}

void BitmapFont::add(std::string_view name, Ref<const BitmapFont> font) {
    known()[std::string(name)] = std::move(font);
}

Ref<const BitmapFont> BitmapFont::find(std::string_view name) {
    const auto font = known().find(name);
    return font == known().end() ? nullptr : font->second;
}

const BitmapFont::Letter* BitmapFont::letter(char32_t character) const {
    const auto found = painted.find(character);
    return found == painted.end() ? nullptr : &found->second;
}

}  // namespace engine
