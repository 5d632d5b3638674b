/*
 * Builds textures with names from an XML description; all of them share one page. The constructor
 * checks each entry, sorts the accepted ones and only then fills the index by name, whose keys
 * point into the sorted list. So the list must not change afterwards. Searches by prefix keep the
 * sorted order.
 */
#include "engine/render/TextureAtlas.h"

#include <algorithm>
#include <cctype>

#include "engine/core/Log.h"
#include "engine/render/TexturePage.h"

namespace engine {

namespace {

constexpr int MAX_FRAME_PIXELS = 8192;

// The position may be negative, but the size may not.
bool isValidFrame(const Rect& frame) {
    return std::abs(frame.x) <= MAX_FRAME_PIXELS && std::abs(frame.y) <= MAX_FRAME_PIXELS &&
           frame.width >= 0 && frame.height >= 0 && frame.width <= MAX_FRAME_PIXELS &&
           frame.height <= MAX_FRAME_PIXELS;
}

}  // namespace

// If neither name precedes the other in lower case, the plain comparison decides. So "a" comes
// before "B", and "B" before "b". Names that differ only in case are never treated as equal.
bool comesBefore(const NamedTexture& a, const NamedTexture& b) {
    // std::tolower is undefined for negative numbers, which a char outside ASCII can be, hence the
    // cast.
    const auto toLower = [](char letter) { return std::tolower(static_cast<unsigned char>(letter)); };
    const auto letterPrecedes = [&](char x, char y) { return toLower(x) < toLower(y); };
    const auto textPrecedes = [&](const std::string& x, const std::string& y) {
        return std::lexicographical_compare(x.begin(), x.end(), y.begin(), y.end(), letterPrecedes);
    };
    return textPrecedes(a.name, b.name) || (!textPrecedes(b.name, a.name) && a.name < b.name);
}

TextureAtlas::TextureAtlas(Ref<TexturePage> newPage, const XmlDocument& description)
    : page(std::move(newPage)) {
    // Refused entries are counted, so a wrong description causes one log line instead of hundreds.
    int refusedCount = 0;
    for (const XmlElement& element : description.root().all("SubTexture")) {
        Ref<Texture> texture = readTexture(element);
        if (texture)
            allTextures_.push_back({std::string(element.text("name")), std::move(texture)});
        else
            ++refusedCount;
    }
    if (refusedCount)
        log(std::to_string(refusedCount) + " textures do not lie on '" +
            std::string(pictureName(description)) + "'");
    std::stable_sort(allTextures_.begin(), allTextures_.end(), comesBefore);
    // The keys are views of the names in allTextures_. Sorting moves these strings, so an index
    // filled earlier could point to wrong memory. If a name occurs twice, the texture listed later
    // in the description wins.
    for (const NamedTexture& named : allTextures_)
        byName[named.name] = named.texture.get();
}

std::string_view TextureAtlas::pictureName(const XmlDocument& description) {
    return description.root().text("imagePath");
}

Ref<Texture> TextureAtlas::readTexture(const XmlElement& element) const {
    const auto number = [&](const char* name) { return double(element.integer(name)); };
    const Rect region{number("x"), number("y"), number("width"), number("height")};
    // The description gives the frame position with the opposite sign: a frameX of -5 means that
    // the pixels begin 5 to the right of the untrimmed edge. Without a frame, the picture counts
    // as untrimmed.
    const Rect frame = element.has("frameWidth") ? Rect{-number("frameX"), -number("frameY"),
                                                        number("frameWidth"), number("frameHeight")}
                                                 : Rect{0, 0, region.width, region.height};
    const bool isOnPage = region.x >= 0 && region.y >= 0 && region.width >= 0 && region.height >= 0 &&
                          region.right() <= page->width() && region.bottom() <= page->height();
    return isOnPage && isValidFrame(frame) ? make<Texture>(page, region, frame) : nullptr;
}

// The atlas keeps the reference; a caller that needs the texture for longer must hold its own.
Texture* TextureAtlas::find(std::string_view name) const {
    const auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}

std::vector<NamedTexture> TextureAtlas::startingWith(std::string_view prefix) const {
    std::vector<NamedTexture> found;
    std::copy_if(allTextures_.begin(), allTextures_.end(), std::back_inserter(found),
                 [&](const NamedTexture& named) { return named.name.starts_with(prefix); });
    return found;
}

void TextureAtlas::onDispose() {
    page->dispose();
    Object::onDispose();
}

}  // namespace engine
