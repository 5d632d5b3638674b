#include "engine/text/Markup.h"

#include <algorithm>
#include <charconv>

#include "engine/core/Conversions.h"
#include "engine/text/Characters.h"

namespace engine {

namespace {

constexpr double SMALLEST = 1;
constexpr double LARGEST = 500;
// More open tags are not remembered, so that a malicious text can't fill the memory.
constexpr std::size_t DEEPEST = 256;
constexpr std::size_t LONGEST_TAG = 512;

bool isBlank(char c) {
    return c == ' ' || c == '\t' || c == '\n' || c == '\r';
}

bool isLetter(char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

std::string lowered(std::string_view text) {
    std::string lower(text);
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z')
            c += 'a' - 'A';
    return lower;
}

// Reads a hexadecimal number, which may have fewer than six digits: "c0ff" is 0x00C0FF.
Colour readColour(std::string_view text, Colour otherwise) {
    if (text.starts_with('#'))
        text.remove_prefix(1);
    else if (text.starts_with("0x") || text.starts_with("0X"))
        text.remove_prefix(2);
    Colour colour = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), colour, 16);
    return error == std::errc() ? colour & 0xFFFFFF : otherwise;
}

class Reader {
public:
    Reader(std::string_view markup, const TextFormat& format) : rest(markup) {
        look.size = format.size;
        look.colour = format.colour;
        look.bold = format.bold;
        look.underline = format.underline;
    }

    std::vector<TextPiece> read() {
        while (!rest.empty()) {
            if ((rest.front() == '<' && readTag()) || (rest.front() == '&' && readEntity()))
                continue;
            look.text += rest.front();
            rest.remove_prefix(1);
        }
        finishPiece();
        return std::move(pieces);
    }

private:
    struct Open {
        std::string name;
        TextPiece before;
    };

    bool readTag() {
        const std::size_t end = endOfTag();
        if (end == rest.npos)
            return false;
        std::string_view tag = rest.substr(1, end - 1);
        const bool closes = tag.starts_with('/');
        if (closes)
            tag.remove_prefix(1);
        const auto nameEnd = std::find_if_not(tag.begin(), tag.end(), isLetter);
        const std::string name = lowered({tag.begin(), nameEnd});
        tag.remove_prefix(name.size());
        if (name.empty() || (!tag.empty() && !isBlank(tag.front()) && tag.front() != '/'))
            return false;
        rest.remove_prefix(end + 1);
        if (name == "br")
            look.text += '\n';
        else if (closes)
            close(name);
        else if (!tag.ends_with('/'))
            open(name, tag);
        return true;
    }

    // Returns the position of the ">" at the end of the tag, or npos. A ">" between quotes does not end the
    // tag, unless the second quote is missing.
    std::size_t endOfTag() const {
        const std::string_view near = rest.substr(0, LONGEST_TAG);
        char quote = 0;
        for (std::size_t i = 1; i < near.size() && (quote || near[i] != '<'); ++i) {
            const char c = near[i];
            if (!quote && c == '>')
                return i;
            if (quote ? c == quote : c == '"' || c == '\'')
                quote = quote ? 0 : c;
        }
        const std::size_t end = near.find_first_of("<>", 1);
        return end != near.npos && near[end] == '>' ? end : rest.npos;
    }

    void open(const std::string& name, std::string_view attributes) {
        finishPiece();
        if (opened.size() < DEEPEST)
            opened.push_back({name, look});
        if (name == "b")
            look.bold = true;
        else if (name == "u")
            look.underline = true;
        else if (name == "font" || name == "a")
            readAttributes(attributes);
    }

    void close(const std::string& name) {
        const auto match =
            std::find_if(opened.rbegin(), opened.rend(), [&](const Open& open) { return open.name == name; });
        if (match == opened.rend())
            return;
        finishPiece();
        look = match->before;
        opened.erase(match.base() - 1, opened.end());
    }

    void readAttributes(std::string_view text) {
        while (true) {
            const std::size_t equals = text.find('=');
            if (equals == text.npos)
                return;
            std::string_view name = text.substr(0, equals);
            while (!name.empty() && isBlank(name.back()))
                name.remove_suffix(1);
            name = name.substr(name.find_last_of(" \t\r\n") + 1);
            text.remove_prefix(equals + 1);
            apply(lowered(name), cutValue(text));
        }
    }

    static std::string_view cutValue(std::string_view& text) {
        while (!text.empty() && isBlank(text.front()))
            text.remove_prefix(1);
        const bool quoted = text.starts_with('"') || text.starts_with('\'');
        const std::string_view ends = quoted ? text.substr(0, 1) : " \t\r\n";
        const std::size_t end = text.find_first_of(ends, quoted);
        const std::string_view value = text.substr(quoted, end - quoted);
        text.remove_prefix(std::min(end, text.size()));
        if (quoted && !text.empty())
            text.remove_prefix(1);
        return value;
    }

    void apply(const std::string& name, std::string_view value) {
        if (name == "color")
            look.colour = readColour(value, look.colour);
        else if (name == "size" && leadingReal(value) >= 1)
            look.size = std::clamp(leadingReal(value), SMALLEST, LARGEST);
        else if (name == "href")
            look.link = value.starts_with("event:") ? value.substr(6) : value;
    }

    bool readEntity() {
        const std::size_t end = rest.substr(0, 12).find(';');
        if (end == rest.npos)
            return false;
        const std::string_view name = rest.substr(1, end - 1);
        const char32_t meant = name.starts_with('#') ? numbered(name.substr(1)) : named(name);
        if (!meant)
            return false;
        appendCodePoint(look.text, meant);
        rest.remove_prefix(end + 1);
        return true;
    }

    static char32_t numbered(std::string_view digits) {
        const bool isHex = digits.starts_with('x') || digits.starts_with('X');
        digits.remove_prefix(isHex);
        std::uint32_t value = 0;
        const char* end = digits.data() + digits.size();
        const auto read = std::from_chars(digits.data(), end, value, isHex ? 16 : 10);
        return read.ec == std::errc() && read.ptr == end ? value : 0;
    }

    static char32_t named(std::string_view name) {
        constexpr std::pair<std::string_view, char32_t> KNOWN[] = {
            {"lt", '<'}, {"gt", '>'}, {"amp", '&'}, {"quot", '"'}, {"apos", '\''}, {"nbsp", 0xA0}};
        for (const auto& [known, character] : KNOWN)
            if (known == name)
                return character;
        return 0;
    }

    void finishPiece() {
        if (!look.text.empty())
            pieces.push_back(look);
        look.text.clear();
    }

    std::string_view rest;
    TextPiece look;
    std::vector<Open> opened;
    std::vector<TextPiece> pieces;
};

}  // namespace

std::vector<TextPiece> readMarkup(std::string_view markup, const TextFormat& format) {
    return Reader(markup, format).read();
}

}  // namespace engine
