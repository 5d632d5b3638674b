/*
 * Reads and writes UTF-8, and cuts, checks and rewrites text without splitting what a reader sees
 * as one character. readCodePoint() decodes single code points, and nextCharacter() joins them
 * into visible characters; counting, stepping back, shortening and both text checks build on these
 * two. Positions are byte offsets and should lie at the start of a character. The functions share
 * no state, and broken bytes are read as the replacement character instead of stopping the work.
 */
#include "engine/text/Characters.h"

#include "engine/core/Conversions.h"

namespace engine {

namespace {

constexpr char32_t REPLACEMENT_CHARACTER = 0xFFFD;
constexpr char32_t ZERO_WIDTH_JOINER = 0x200D;

bool isBetween(char32_t value, char32_t first, char32_t last) {
    return value >= first && value <= last;
}

// Returns true for code points that only change the character before them or join it with the next, such as
// accents, vowel signs, variation selectors and skin tones.
bool isMark(char32_t c) {
    return isBetween(c, 0x300, 0x36F) || isBetween(c, 0x483, 0x489) || isBetween(c, 0x591, 0x5BD) ||
           isBetween(c, 0x610, 0x61A) || isBetween(c, 0x64B, 0x65F) || isBetween(c, 0xE31, 0xE31) ||
           isBetween(c, 0xE34, 0xE3A) || isBetween(c, 0xE47, 0xE4E) || isBetween(c, 0x1AB0, 0x1AFF) ||
           isBetween(c, 0x1DC0, 0x1DFF) || isBetween(c, 0x200C, ZERO_WIDTH_JOINER) ||
           isBetween(c, 0x20D0, 0x20FF) || isBetween(c, 0x302A, 0x302F) || isBetween(c, 0x3099, 0x309A) ||
           isBetween(c, 0xFE00, 0xFE0F) || isBetween(c, 0xFE20, 0xFE2F) || isBetween(c, 0x1F3FB, 0x1F3FF) ||
           isBetween(c, 0xE0020, 0xE01EF);
}

// The emoji of a flag consists of two such code points.
bool isFlagHalf(char32_t c) {
    return isBetween(c, 0x1F1E6, 0x1F1FF);
}

// Returns true for control characters, unusual spaces, fillers, formatting characters and private code
// points.
bool isInvisible(char32_t c) {
    // The range up to 0xFFFF includes the replacement character, so isPlainText() also refuses
    // broken UTF-8. The joiner and the variation selectors are listed too, although they are
    // marks, so it refuses emoji that are built with them.
    constexpr std::pair<char32_t, char32_t> RANGES[] = {
        {0, 0x1F},        {0x7F, 0xA0},       {0xAD, 0xAD},       {0x34F, 0x34F},     {0x61C, 0x61C},
        {0x115F, 0x1160}, {0x1680, 0x1680},   {0x17B4, 0x17B5},   {0x180B, 0x180F},   {0x2000, 0x200F},
        {0x2028, 0x202F}, {0x205F, 0x206F},   {0x2800, 0x2800},   {0x3000, 0x3000},   {0x3164, 0x3164},
        {0xE000, 0xF8FF}, {0xFDD0, 0xFDEF},   {0xFE00, 0xFE0F},   {0xFEFF, 0xFEFF},   {0xFFA0, 0xFFA0},
        {0xFFF0, 0xFFFF}, {0x1BCA0, 0x1BCA3}, {0x1D173, 0x1D17A}, {0xE0000, 0x10FFFF}};
    return std::any_of(std::begin(RANGES), std::end(RANGES),
                       [&](const auto& range) { return isBetween(c, range.first, range.second); });
}

bool isContinuationByte(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

}  // namespace

// `position` must be inside the text. It moves on by at least one byte, so loops over broken text
// still end. After an error only the lead byte is consumed, and the bytes after it are read again
// on their own. For example, E2 82 AC gives 2, then 0x82, then 0x20AC, the euro sign.
char32_t readCodePoint(std::string_view text, std::size_t& position) {
    const auto lead = static_cast<unsigned char>(text[position++]);
    if (lead < 0x80)
        return lead;
    const std::size_t extraBytes = lead >= 0xF0 ? 3 : lead >= 0xE0 ? 2 : 1;
    // Refuses continuation bytes in the lead position, C0 and C1, which could only start overlong
    // forms, leads beyond the last code point, and sequences that the end of the text cuts off.
    if (lead < 0xC2 || lead > 0xF4 || text.size() - position < extraBytes)
        return REPLACEMENT_CHARACTER;
    char32_t value = lead & (0x3F >> extraBytes);
    for (std::size_t i = 0; i < extraBytes; ++i) {
        if (!isContinuationByte(text[position + i]))
            return REPLACEMENT_CHARACTER;
        value = value << 6 | (text[position + i] & 0x3F);
    }
    constexpr char32_t MIN_VALUES[] = {0, 0x80, 0x800, 0x10000};
    // A value must need all its bytes: E0 80 80 would decode to 0, which is below 0x800.
    // Surrogates are not valid in UTF-8 either.
    if (value < MIN_VALUES[extraBytes] || value > 0x10FFFF || isBetween(value, 0xD800, 0xDFFF))
        return REPLACEMENT_CHARACTER;
    position += extraBytes;
    return value;
}

// Code points that UTF-8 can't express become the replacement character, so what is appended is
// always valid.
void appendCodePoint(std::string& text, char32_t c) {
    if (c > 0x10FFFF || isBetween(c, 0xD800, 0xDFFF))
        c = REPLACEMENT_CHARACTER;
    if (c < 0x80) {
        text += static_cast<char>(c);
        return;
    }
    const int extraBytes = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
    // The shift builds the length marker of the lead byte: 0xC0 for one extra byte, 0xE0 for two,
    // 0xF0 for three. For 0x20AC this gives 0xE0 | 2 = 0xE2, and the loop adds 0x82 and 0xAC.
    text += static_cast<char>((0xF00 >> (extraBytes + 1) & 0xFF) | c >> 6 * extraBytes);
    for (int i = extraBytes - 1; i >= 0; --i)
        text += static_cast<char>(0x80 | (c >> 6 * i & 0x3F));
}

std::size_t nextCharacter(std::string_view text, std::size_t position) {
    if (position >= text.size())
        return text.size();
    char32_t last = readCodePoint(text, position);
    bool isHalfFlag = isFlagHalf(last);
    while (position < text.size()) {
        std::size_t end = position;
        const char32_t next = readCodePoint(text, end);
        const bool isLineEnd = last == '\r' && next == '\n';
        // A joiner binds only a code point outside ASCII, so a letter or a tag bracket after it
        // stays a character of its own.
        const bool isSameCharacter = isMark(next) || isLineEnd ||
                                     (last == ZERO_WIDTH_JOINER && next >= 0x80) ||
                                     (isHalfFlag && isFlagHalf(next));
        // Nothing joins a line feed, not even a mark, so a line end stays separate from the next
        // line.
        if (!isSameCharacter || last == '\n')
            break;
        // A flag takes just two halves. Without this reset, four halves in a row would be one
        // character instead of two flags.
        isHalfFlag = false;
        last = next;
        position = end;
    }
    return position;
}

// Searches from the beginning of the text, because only this shows which two halves of a flag belong
// together. Lines of text are short, so this is fast enough.
std::size_t previousCharacter(std::string_view text, std::size_t position) {
    // Gives the start of the last character that begins before `position`. If `position` is inside
    // a character, that is the start of this character, and for 0 it is 0.
    std::size_t start = 0;
    for (std::size_t next = 0; next < position && next < text.size();) {
        start = next;
        next = nextCharacter(text, next);
    }
    return start;
}

std::size_t characterCount(std::string_view text) {
    std::size_t count = 0;
    for (std::size_t position = 0; position < text.size(); ++count)
        position = nextCharacter(text, position);
    return count;
}

bool isReadableText(std::string_view text) {
    // The longest emoji, such as a couple with two skin tones or the flag of a region, are shorter than this.
    constexpr std::size_t MAX_CHARACTER_BYTES = 40;
    constexpr int MAX_MARKS = 6;
    for (std::size_t position = 0; position < text.size();) {
        const std::size_t end = nextCharacter(text, position);
        // The count of marks starts again after each other code point, so a long chain of joined
        // emoji would pass it. This limit stops such chains.
        if (end - position > MAX_CHARACTER_BYTES)
            return false;
        for (int marks = 0; position < end;) {
            const char32_t c = readCodePoint(text, position);
            marks = isMark(c) ? marks + 1 : 0;
            const bool isControl = c < 0x20 && c != '\n' && c != '\r' && c != '\t';
            // A replacement character that was really written in the text is refused as well,
            // because it looks the same as a decoding error. Empty text passes.
            if (isControl || c == REPLACEMENT_CHARACTER || marks > MAX_MARKS)
                return false;
        }
    }
    return true;
}

bool isPlainText(std::string_view text, std::size_t maxLength) {
    constexpr int MAX_MARKS = 2;
    // Starting with a blank refuses a space or a mark at the beginning by the same test that finds
    // double spaces.
    char32_t last = ' ';
    int marks = 0;
    for (std::size_t position = 0; position < text.size();) {
        const char32_t c = readCodePoint(text, position);
        marks = isMark(c) ? marks + 1 : 0;
        if (isInvisible(c) || marks > MAX_MARKS || (last == ' ' && (c == ' ' || marks > 0)))
            return false;
        last = c;
    }
    // `last` is still a blank if the text is empty or ends with a space, so both are refused. The
    // length is counted in visible characters, not in bytes.
    return last != ' ' && characterCount(text) <= maxLength;
}

std::string firstCharacters(std::string_view text, std::size_t count) {
    std::size_t end = 0;
    for (; count > 0 && end < text.size(); --count)
        end = nextCharacter(text, end);
    return std::string(text.substr(0, end));
}

// Gives one part more than there are separators: "a,,b" becomes "a", "" and "b", and empty text
// gives one empty part.
std::vector<std::string> split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (std::size_t end; (end = text.find(separator)) != std::string_view::npos; text.remove_prefix(end + 1))
        parts.emplace_back(text.substr(0, end));
    parts.emplace_back(text);
    return parts;
}

// The result points into `text` and is valid only as long as its characters are.
std::string_view withoutOuterBlanks(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n";
    const std::size_t begin = text.find_first_not_of(BLANKS);
    return begin == text.npos ? "" : text.substr(begin, text.find_last_not_of(BLANKS) - begin + 1);
}

std::string inOneLine(std::string_view text) {
    std::string line;
    while (!text.empty()) {
        std::size_t end = 0;
        const char32_t c = readCodePoint(text, end);
        // The first range runs from line feed to carriage return and so includes the vertical tab
        // and the form feed.
        const bool isBreak = isBetween(c, '\n', '\r') || c == 0x85 || c == 0x2028 || c == 0x2029;
        // Copies the original bytes instead of encoding `c` again, so broken bytes stay as they
        // are. Several breaks in a row, such as "\r\n", leave a single space.
        if (!isBreak)
            line += text.substr(0, end);
        else if (!line.ends_with(' '))
            line += ' ';
        text.remove_prefix(end);
    }
    return line;
}

// Replaces {0}, {1} and so on by the value with this index. Inserted values are not searched
// again, so braces in them are harmless to the pattern.
std::string withValues(std::string_view pattern, const std::vector<Value>& values) {
    std::string result;
    for (std::size_t position = 0; position < pattern.size();) {
        const std::size_t close = pattern[position] == '{' ? pattern.find('}', position) : pattern.npos;
        const std::string_view digits =
            close == pattern.npos ? "" : pattern.substr(position + 1, close - position - 1);
        const bool isPlaceholder =
            !digits.empty() && digits.size() < 4 && digits.find_first_not_of("0123456789") == digits.npos;
        // values.size() stands for "no placeholder". Then only the brace is copied and the search
        // goes on behind it: with two values, "{5}" stays as it is, and "{{0}" becomes a brace and
        // the first value.
        const auto index = isPlaceholder ? static_cast<std::size_t>(leadingInteger(digits)) : values.size();
        if (index < values.size()) {
            result += values[index].toText();
            position = close + 1;
        } else {
            result += pattern[position++];
        }
    }
    return result;
}

// Works in a single pass, so the ampersands it inserts are not escaped again. Text that is already
// escaped would be escaped twice.
std::string escaped(std::string_view text) {
    std::string safe;
    for (const char c : text) {
        if (c == '<')
            safe += "&lt;";
        else if (c == '>')
            safe += "&gt;";
        else if (c == '&')
            safe += "&amp;";
        else
            safe += c;
    }
    return safe;
}

std::string withLineBreaks(std::string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // Looks for a backslash followed by the letter n, two characters in the text. A backslash
        // at the very end is kept, because substr() then gives only one character.
        const bool isBreak = text.substr(i, 2) == "\\n";
        result += isBreak ? '\n' : text[i];
        i += isBreak;
    }
    return result;
}

}  // namespace engine
