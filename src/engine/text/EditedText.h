// The text of an input field, with its caret and the rules for what the player may type.
#pragma once

#include <string>
#include <string_view>

namespace engine {

/// setText(), typeText() and the functions that erase return true if they changed the text.
class EditedText {
public:
    const std::string& text() const { return text_; }
    /// Accepts any text, even if the player could not type it. A caret at the end of the old text moves to
    /// the end of the new one.
    bool setText(std::string_view text);

    /// The characters that may be typed, as ranges and single characters, such as "A-Za-z0-9_". If empty, all
    /// characters are allowed. Control characters are always refused.
    void setAllowed(std::string_view characters) { allowedCharacters = characters; }
    /// The largest number of characters that can be typed, or 0 for no limit.
    void setMaxLength(std::size_t length) { maxLength = length; }
    void setMultiline(bool value) { isMultiline_ = value; }
    bool isMultiline() const { return isMultiline_; }

    /// The position of the caret in bytes. It is never inside a character.
    std::size_t caret() const { return caret_; }
    void setCaret(std::size_t bytePosition);

    /// Inserts a text at the caret. Characters that are not allowed are left out, and so is everything beyond
    /// the maximum length.
    bool typeText(std::string_view text);
    bool eraseBeforeCaret();
    bool eraseAfterCaret();
    void moveLeft();
    void moveRight();

private:
    bool isAllowed(char32_t character) const;
    bool erase(std::size_t from, std::size_t to);

    std::string text_;
    std::string allowedCharacters;
    std::size_t caret_ = 0;
    std::size_t maxLength = 0;
    bool isMultiline_ = false;
};

}  // namespace engine
