#include "game/utils/HtmlTranslator.h"

#include <cstdio>

namespace game {

namespace {

std::string wrap(std::string_view before, std::string_view input, std::string_view after) {
    return std::string(before).append(input).append(after);
}

}  // namespace

std::string HtmlTranslator::toLink(std::string_view input, std::string_view url, bool underline) {
    const std::string link = wrap(wrap("<a href='event:", url, "'>"), input, "</a>");
    return underline ? toUnderline(link) : link;
}

std::string HtmlTranslator::toFormat(std::string_view input, int color, int size) {
    char hex[16];
    std::snprintf(hex, sizeof hex, "%x", static_cast<unsigned>(color));
    const std::string sized = size ? "' size='" + std::to_string(size) : "";
    return wrap("<font color='#" + (hex + sized) + "'>", input, "</font>");
}

std::string HtmlTranslator::toUnderline(std::string_view input) {
    return wrap("<u>", input, "</u>");
}

std::string HtmlTranslator::toBold(std::string_view input) {
    return wrap("<b>", input, "</b>");
}

std::string HtmlTranslator::deleteHtmlCode(std::string_view input) {
    std::string plain;
    for (std::size_t at = 0; at < input.size(); ++at) {
        const std::size_t end = input[at] == '<' ? input.find('>', at) : std::string_view::npos;
        if (end != std::string_view::npos)
            at = end;
        else if (input[at] != '<' && input[at] != '>')
            plain += input[at];
    }
    return plain;
}

}  // namespace game
