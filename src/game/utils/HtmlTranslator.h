// Adds the markup that labels understand to a text, or removes it.
#pragma once

#include <string>
#include <string_view>

namespace game {

class HtmlTranslator {
public:
    static std::string toLink(std::string_view input, std::string_view url, bool underline = true);
    /// Sets the colour, such as 0xFF0000 for red, and the font size. Size 0 leaves the size unchanged.
    static std::string toFormat(std::string_view input, int color, int size = 0);
    static std::string toUnderline(std::string_view input);
    static std::string toBold(std::string_view input);
    /// Removes all tags, and all other "<" and ">".
    static std::string deleteHtmlCode(std::string_view input);
};

}  // namespace game
