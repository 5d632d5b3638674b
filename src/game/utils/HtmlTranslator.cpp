/*
 * Builds tags by putting fixed strings around the input, and strips them again with a single pass.
 * The input is inserted as it is, so tags already in it stay active and calls can be nested.
 */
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
    // This part closes the quote of the colour and leaves its own quote open for the shared
    // ending: red with size 12 gives color='#ff0000' size='12'.
    const std::string sizeAttribute = size ? "' size='" + std::to_string(size) : "";
    return wrap("<font color='#" + (hex + sizeAttribute) + "'>", input, "</font>");
}

std::string HtmlTranslator::toUnderline(std::string_view input) {
    return wrap("<u>", input, "</u>");
}

std::string HtmlTranslator::toBold(std::string_view input) {
    return wrap("<b>", input, "</b>");
}

std::string HtmlTranslator::deleteHtmlCode(std::string_view input) {
    std::string plain;
    for (std::size_t i = 0; i < input.size(); ++i) {
        // A "<" without a later ">" is dropped alone, so "a<b" becomes "ab".
        const std::size_t end = input[i] == '<' ? input.find('>', i) : std::string_view::npos;
        if (end != std::string_view::npos)
            i = end;
        else if (input[i] != '<' && input[i] != '>')
            plain += input[i];
    }
    return plain;
}

}  // namespace game
