#include "engine/text/EditedText.h"

#include "engine/text/Characters.h"

namespace engine {

bool EditedText::setText(std::string_view text) {
    if (content == text)
        return false;
    const bool atEnd = place == content.size();
    content = text;
    setCaret(atEnd ? content.size() : place);
    return true;
}

void EditedText::setCaret(std::size_t byte) {
    place = 0;
    while (place < byte && place < content.size())
        place = nextCharacter(content, place);
}

bool EditedText::isAllowed(char32_t character) const {
    if (character == '\n')
        return multiline;
    if (character < ' ' || character == 0x7F)
        return false;
    if (allowed.empty())
        return true;
    for (std::size_t at = 0; at < allowed.size();) {
        const char32_t first = readCodePoint(allowed, at);
        char32_t last = first;
        if (at + 1 < allowed.size() && allowed[at] == '-')
            last = readCodePoint(allowed, ++at);
        if (character >= first && character <= last)
            return true;
    }
    return false;
}

bool EditedText::type(std::string_view text) {
    std::string added;
    for (std::size_t at = 0; at < text.size();) {
        const char32_t character = readCodePoint(text, at);
        if (isAllowed(character))
            appendCodePoint(added, character);
    }
    if (maxLength > 0)
        added = firstCharacters(added, maxLength);
    const auto withAdded = [&] { return content.substr(0, place) + added + content.substr(place); };
    while (maxLength > 0 && !added.empty() && characterCount(withAdded()) > maxLength)
        added.resize(previousCharacter(added, added.size()));
    if (added.empty())
        return false;
    const std::size_t after = place + added.size();
    content = withAdded();
    setCaret(after);
    return true;
}

bool EditedText::erase(std::size_t from, std::size_t to) {
    if (from == to)
        return false;
    content.erase(from, to - from);
    setCaret(from);
    return true;
}

bool EditedText::eraseBefore() {
    return erase(previousCharacter(content, place), place);
}

bool EditedText::eraseAfter() {
    return erase(place, nextCharacter(content, place));
}

void EditedText::moveLeft() {
    place = previousCharacter(content, place);
}

void EditedText::moveRight() {
    place = nextCharacter(content, place);
}

}  // namespace engine
