/*
 * Divides a text with markup into pieces, in one pass from left to right. Tags change the style in
 * currentPiece, while entities and plain characters add to its text, so finishPiece() must store
 * the piece before a tag changes the style. An open tag keeps a copy of the style around it, which
 * closing restores. Whatever can't be read as a tag or entity is taken over byte by byte as text,
 * so each step consumes input.
 */
#include "engine/text/Markup.h"

#include <algorithm>
#include <charconv>

#include "engine/core/Conversions.h"
#include "engine/text/Characters.h"

namespace engine {

namespace {

constexpr double MIN_FONT_SIZE = 1;
constexpr double MAX_FONT_SIZE = 500;
// More open tags than this are not remembered, so that a malicious text can't fill the memory.
constexpr std::size_t MAX_OPEN_TAGS = 256;
// Limits the search for the end of a tag, which could otherwise run through the whole rest of the
// text for each "<".
constexpr std::size_t MAX_TAG_LENGTH = 512;

bool isBlank(char c) {
    return c == ' ' || c == '\t' || c == '\n' || c == '\r';
}

bool isLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

std::string toLowerCase(std::string_view text) {
    std::string result(text);
    for (char& c : result)
        if (c >= 'A' && c <= 'Z')
            c += 'a' - 'A';
    return result;
}

// Reads a hexadecimal number, which may have fewer than six digits: "c0ff" is 0x00C0FF.
Colour readColour(std::string_view text, Colour fallback) {
    if (text.starts_with('#'))
        text.remove_prefix(1);
    else if (text.starts_with("0x") || text.starts_with("0X"))
        text.remove_prefix(2);
    Colour colour = 0;
    // Reading stops at the first character that is no hexadecimal digit, so "12zz" is 0x12.
    // Without a digit at the start, or if the number is too large, the fallback is used.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), colour, 16);
    return error == std::errc() ? colour & 0xFFFFFF : fallback;
}

class MarkupReader {
public:
    // The markup is not copied, so it must outlive the reader.
    MarkupReader(std::string_view markup, const TextFormat& format) : unreadText(markup) {
        currentPiece.size = format.size;
        currentPiece.colour = format.colour;
        currentPiece.bold = format.bold;
        currentPiece.underline = format.underline;
    }

    std::vector<TextPiece> read() {
        while (!unreadText.empty()) {
            // Both functions consume input only if they return true. Otherwise the sign itself
            // becomes text.
            if ((unreadText.front() == '<' && readTag()) || (unreadText.front() == '&' && readEntity()))
                continue;
            currentPiece.text += unreadText.front();
            unreadText.remove_prefix(1);
        }
        finishPiece();
        return std::move(pieces);
    }

private:
    struct OpenTag {
        std::string name;
        TextPiece outerPiece;
    };

    bool readTag() {
        const std::size_t end = endOfTag();
        if (end == unreadText.npos)
            return false;
        std::string_view tag = unreadText.substr(1, end - 1);
        const bool isClosing = tag.starts_with('/');
        if (isClosing)
            tag.remove_prefix(1);
        const auto nameEnd = std::find_if_not(tag.begin(), tag.end(), isLetter);
        const std::string name = toLowerCase({tag.begin(), nameEnd});
        tag.remove_prefix(name.size());
        // The name must be followed by a blank, a slash or the end of the tag, so a tag with the
        // content "3" or "b1" stays text.
        if (name.empty() || (!tag.empty() && !isBlank(tag.front()) && tag.front() != '/'))
            return false;
        unreadText.remove_prefix(end + 1);
        // A closing br also makes a line break, since the name is tested first. A tag that ends
        // with a slash has no content, so it opens nothing.
        if (name == "br")
            currentPiece.text += '\n';
        else if (isClosing)
            closeTag(name);
        else if (!tag.ends_with('/'))
            openTag(name, tag);
        return true;
    }

    // Returns the position of the ">" at the end of the tag, or npos. A ">" between quotes does not end the
    // tag, unless the second quote is missing.
    std::size_t endOfTag() const {
        const std::string_view searched = unreadText.substr(0, MAX_TAG_LENGTH);
        char quote = 0;
        for (std::size_t i = 1; i < searched.size() && (quote || searched[i] != '<'); ++i) {
            const char c = searched[i];
            if (!quote && c == '>')
                return i;
            if (quote ? c == quote : c == '"' || c == '\'')
                quote = quote ? 0 : c;
        }
        // The loop found no end, perhaps because a second quote is missing. Now quotes are
        // ignored, and the first angle bracket decides: only a ">" ends the tag.
        const std::size_t end = searched.find_first_of("<>", 1);
        return end != searched.npos && searched[end] == '>' ? end : unreadText.npos;
    }

    void openTag(const std::string& name, std::string_view attributes) {
        // The piece must be finished first. Then the copy in openTags has the outer style and an
        // empty text.
        finishPiece();
        if (openTags.size() < MAX_OPEN_TAGS)
            openTags.push_back({name, currentPiece});
        if (name == "b")
            currentPiece.bold = true;
        else if (name == "u")
            currentPiece.underline = true;
        else if (name == "font" || name == "a")
            readAttributes(attributes);
    }

    void closeTag(const std::string& name) {
        // The innermost open tag of this name is closed, together with all tags opened inside it.
        // If a "u" was opened inside a "b", closing the "b" ends the underline too.
        const auto match = std::find_if(openTags.rbegin(), openTags.rend(),
                                        [&](const OpenTag& tag) { return tag.name == name; });
        if (match == openTags.rend())
            return;
        finishPiece();
        currentPiece = match->outerPiece;
        openTags.erase(match.base() - 1, openTags.end());
    }

    void readAttributes(std::string_view text) {
        while (true) {
            const std::size_t equals = text.find('=');
            if (equals == text.npos)
                return;
            std::string_view name = text.substr(0, equals);
            while (!name.empty() && isBlank(name.back()))
                name.remove_suffix(1);
            // Only the last word before the "=" is the name, so a word without a value is skipped.
            // If there is no blank, find_last_of() returns npos, and adding 1 gives 0.
            name = name.substr(name.find_last_of(" \t\r\n") + 1);
            text.remove_prefix(equals + 1);
            applyAttribute(toLowerCase(name), takeValue(text));
        }
    }

    static std::string_view takeValue(std::string_view& text) {
        while (!text.empty() && isBlank(text.front()))
            text.remove_prefix(1);
        const bool isQuoted = text.starts_with('"') || text.starts_with('\'');
        const std::string_view endCharacters = isQuoted ? text.substr(0, 1) : " \t\r\n";
        // The search begins after an opening quote. For "a b" with its quotes, the end is 4 and
        // the value has 3 bytes. If the end is missing, the value is the whole rest.
        const std::size_t end = text.find_first_of(endCharacters, isQuoted);
        const std::string_view value = text.substr(isQuoted, end - isQuoted);
        text.remove_prefix(std::min(end, text.size()));
        if (isQuoted && !text.empty())
            text.remove_prefix(1);
        return value;
    }

    // A size below 1 is ignored, and one above 500 becomes 500.
    void applyAttribute(const std::string& name, std::string_view value) {
        if (name == "color")
            currentPiece.colour = readColour(value, currentPiece.colour);
        else if (name == "size" && leadingReal(value) >= 1)
            currentPiece.size = std::clamp(leadingReal(value), MIN_FONT_SIZE, MAX_FONT_SIZE);
        else if (name == "href")
            currentPiece.link = value.starts_with("event:") ? value.substr(6) : value;
    }

    bool readEntity() {
        // The ";" must be among the first 12 bytes, so an "&" in ordinary text is rejected
        // quickly.
        const std::size_t end = unreadText.substr(0, 12).find(';');
        if (end == unreadText.npos)
            return false;
        const std::string_view name = unreadText.substr(1, end - 1);
        const char32_t character =
            name.starts_with('#') ? characterByNumber(name.substr(1)) : characterByName(name);
        if (!character)
            return false;
        appendCodePoint(currentPiece.text, character);
        unreadText.remove_prefix(end + 1);
        return true;
    }

    static char32_t characterByNumber(std::string_view digits) {
        const bool isHex = digits.starts_with('x') || digits.starts_with('X');
        digits.remove_prefix(isHex);
        std::uint32_t value = 0;
        const char* end = digits.data() + digits.size();
        const auto result = std::from_chars(digits.data(), end, value, isHex ? 16 : 10);
        // The digits must fill the whole name: "#x41" gives "A", but "#65a" gives 0, which leaves
        // the entity in the text.
        return result.ec == std::errc() && result.ptr == end ? value : 0;
    }

    static char32_t characterByName(std::string_view name) {
        constexpr std::pair<std::string_view, char32_t> ENTITIES[] = {
            {"lt", '<'}, {"gt", '>'}, {"amp", '&'}, {"quot", '"'}, {"apos", '\''}, {"nbsp", 0xA0}};
        for (const auto& [entity, character] : ENTITIES)
            if (entity == name)
                return character;
        return 0;
    }

    void finishPiece() {
        if (!currentPiece.text.empty())
            pieces.push_back(currentPiece);
        currentPiece.text.clear();
    }

    std::string_view unreadText;
    TextPiece currentPiece;
    std::vector<OpenTag> openTags;
    std::vector<TextPiece> pieces;
};

}  // namespace

std::vector<TextPiece> readMarkup(std::string_view markup, const TextFormat& format) {
    return MarkupReader(markup, format).read();
}

}  // namespace engine
