// A font whose characters are painted pictures, such as the numbers on cards. A format that names one makes
// any text use it; the colour tints it, and the size scales it.
#pragma once

#include <unordered_map>

#include "engine/core/Object.h"
#include "engine/render/Texture.h"

namespace engine {

class XmlDocument;

class BitmapFont : public Object {
public:
    struct Letter {
        Rect region;
        Point offset;
        double advance = 0;
    };

    /// The usual description of bitmap fonts, and the picture of all characters, which may lie in an atlas.
    BitmapFont(const XmlDocument& description, Ref<Texture> picture);

    /// From now on formats find it by this name.
    static void add(std::string_view name, Ref<const BitmapFont> font);
    /// Null for every other font.
    static Ref<const BitmapFont> find(std::string_view name);

    double size() const { return ownSize; }
    /// From the top of a line to its baseline.
    double baseline() const { return base; }
    const Texture* picture() const { return letters.get(); }
    /// Null when it is not among the painted ones.
    const Letter* letter(char32_t character) const;

private:
    Ref<Texture> letters;
    std::unordered_map<char32_t, Letter> painted;
    double ownSize = 1;
    double base = 0;
};

}  // namespace engine
