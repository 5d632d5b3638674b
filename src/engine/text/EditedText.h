// A text while somebody types it: where the caret stands, and what may be typed.
#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Every operation returns true when it changed the text.
class EditedText {
public:
    const std::string& text() const { return content; }
    /// Code may write what nobody could type. A caret at the end stays at the end.
    bool setText(std::string_view text);

    /// Ranges and single characters, such as "A-Za-z0-9_"; the empty text allows all.
    void setAllowed(std::string_view characters) { allowed = characters; }
    /// In characters; 0 is without end.
    void setMaxLength(std::size_t length) { maxLength = length; }
    void setMultiline(bool value) { multiline = value; }
    bool isMultiline() const { return multiline; }

    /// In bytes, always between two characters.
    std::size_t caret() const { return place; }
    void setCaret(std::size_t byte);

    /// Puts in as much of it as is allowed and fits.
    bool type(std::string_view text);
    bool eraseBefore();
    bool eraseAfter();
    void moveLeft();
    void moveRight();

private:
    bool isAllowed(char32_t character) const;
    bool erase(std::size_t from, std::size_t to);

    std::string content;
    std::string allowed;
    std::size_t place = 0;
    std::size_t maxLength = 0;
    bool multiline = false;
};

}  // namespace engine
