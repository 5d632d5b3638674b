// A font whose characters are small pictures, such as the numbers on cards. To use it, write its name into
// the `font` of a TextFormat. The text colour tints the pictures, and the font size scales them.
#pragma once

#include <unordered_map>

#include "engine/core/Object.h"
#include "engine/render/Texture.h"

namespace engine {

class XmlDocument;

class BitmapFont : public Object {
public:
    struct Glyph {
        /// The part of the font's picture that shows this character.
        Rect region;
        /// Where the picture is drawn: how far to the right of the character's start, and how far below the
        /// top of the line.
        Point offset;
        double advance = 0;
    };

    /// `description` is the XML description of the font. `picture` contains all characters, and can be a part
    /// of an atlas.
    BitmapFont(const XmlDocument& description, Ref<Texture> picture);

    /// Makes the font available for all text formats under this name.
    static void registerFont(std::string_view name, Ref<const BitmapFont> font);
    /// Returns null if there is no bitmap font with this name.
    static Ref<const BitmapFont> find(std::string_view name);

    /// The font size at which the pictures are not scaled.
    double size() const { return size_; }
    /// The distance from the top of a line to its baseline.
    double baseline() const { return baseline_; }
    const Texture* picture() const { return picture_.get(); }
    /// Returns null if the font does not contain this character.
    const Glyph* glyphFor(char32_t character) const;

private:
    Ref<Texture> picture_;
    std::unordered_map<char32_t, Glyph> glyphs;
    double size_ = 1;
    double baseline_ = 0;
};

}  // namespace engine
