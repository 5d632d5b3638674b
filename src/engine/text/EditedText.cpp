/*
 * Keeps a text together with a caret that stays between two characters. Each change of the text
 * ends in setCaret(), because new or removed text can join neighbouring characters. Typed text is
 * filtered and shortened before it is inserted, while setText() skips both rules.
 */
#include "engine/text/EditedText.h"

#include "engine/text/Characters.h"

namespace engine {

bool EditedText::setText(std::string_view text) {
    if (text_ == text)
        return false;
    const bool wasAtEnd = caret_ == text_.size();
    text_ = text;
    setCaret(wasAtEnd ? text_.size() : caret_);
    return true;
}

void EditedText::setCaret(std::size_t bytePosition) {
    // A position inside a character moves to that character's end: 1 becomes 3 if the text begins
    // with a character of three bytes.
    caret_ = 0;
    while (caret_ < bytePosition && caret_ < text_.size())
        caret_ = nextCharacter(text_, caret_);
}

bool EditedText::isAllowed(char32_t character) const {
    if (character == '\n')
        return isMultiline_;
    if (character < ' ' || character == 0x7F)
        return false;
    if (allowedCharacters.empty())
        return true;
    for (std::size_t position = 0; position < allowedCharacters.size();) {
        const char32_t first = readCodePoint(allowedCharacters, position);
        char32_t last = first;
        // A "-" at the very end of the list has no upper bound after it, so it counts as a
        // character of its own.
        if (position + 1 < allowedCharacters.size() && allowedCharacters[position] == '-')
            last = readCodePoint(allowedCharacters, ++position);
        if (character >= first && character <= last)
            return true;
    }
    return false;
}

bool EditedText::typeText(std::string_view text) {
    std::string added;
    for (std::size_t position = 0; position < text.size();) {
        const char32_t character = readCodePoint(text, position);
        if (isAllowed(character))
            appendCodePoint(added, character);
    }
    if (maxLength > 0)
        added = firstCharacters(added, maxLength);
    const auto newContent = [&] { return text_.substr(0, caret_) + added + text_.substr(caret_); };
    // The whole new text is counted, because an added accent can join the character before the
    // caret and cost nothing. With a limit of 3, typing "cd" after "ab" drops the "d".
    while (maxLength > 0 && !added.empty() && characterCount(newContent()) > maxLength)
        added.resize(previousCharacter(added, added.size()));
    if (added.empty())
        return false;
    const std::size_t newCaret = caret_ + added.size();
    text_ = newContent();
    setCaret(newCaret);
    return true;
}

bool EditedText::erase(std::size_t from, std::size_t to) {
    if (from == to)
        return false;
    text_.erase(from, to - from);
    setCaret(from);
    return true;
}

bool EditedText::eraseBeforeCaret() {
    return erase(previousCharacter(text_, caret_), caret_);
}

bool EditedText::eraseAfterCaret() {
    return erase(caret_, nextCharacter(text_, caret_));
}

void EditedText::moveLeft() {
    caret_ = previousCharacter(text_, caret_);
}

void EditedText::moveRight() {
    caret_ = nextCharacter(text_, caret_);
}

}  // namespace engine
