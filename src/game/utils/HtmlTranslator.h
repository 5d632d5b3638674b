// Wraps texts in the markup that labels understand.
#pragma once

#include <string>
#include <string_view>

namespace game {

class HtmlTranslator {
public:
    static std::string toLink(std::string_view input, std::string_view url, bool underline = true);
    static std::string toFormat(std::string_view input, int color, int size = 0);
    static std::string toUnderline(std::string_view input);
    static std::string toBold(std::string_view input);
    /// Takes out all tags, and every bracket that is left.
    static std::string deleteHtmlCode(std::string_view input);
};

}  // namespace game
