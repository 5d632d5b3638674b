// A field in which the player can type a text.
//
// Raises these events:
// - "change" when the text has changed, also by code
// - "enter" when the player presses Enter in a field with a single line
// - "focusIn" and "focusOut" when the field gets or loses the focus
#pragma once

#include "engine/text/TextFormat.h"
#include "kit/Button.h"

namespace engine {
class TextEditor;
}

namespace kit {

class TextInput : public Control {
public:
    TextInput();
    ~TextInput() override;

    /// The text that was typed or set. Never the prompt.
    const std::string& text() const;
    /// Sets the text without checking its length or its characters.
    void setText(std::string_view text);
    /// Sets a text that is shown while the field is empty and does not have the focus.
    void setPrompt(std::string_view prompt, engine::Colour colour = 0x8A8078);

    /// Sets the characters that the player may type, as ranges and single characters, such as "A-Za-z0-9_".
    /// An empty text allows all characters. Control characters are always refused.
    void setAllowed(std::string_view characters);
    /// Sets the largest number of visible characters. 0 means that there is no limit.
    void setMaxLength(int length);
    /// Allows several lines. The enter key then begins a new line.
    void setMultiline(bool multiline);
    /// Sets whether each character is shown as a dot, for passwords.
    void setMasked(bool masked);

    void focus();
    void unfocus();
    bool hasFocus() const;
    void setEnabled(bool enabled) override;

    void setFormat(Ref<const TextFormat> format);
    void setSkins(Skin normal, Skin focused = {}, Skin disabled = {});
    /// Sets the space between the edges of the field and the text.
    void setMargins(Margins margins);

    /// A touch anywhere on the field reaches the text editor.
    DisplayObject* hitTest(Point local) override;

protected:
    void draw() override;

private:
    Skin normalSkin;
    Skin focusedSkin;
    Skin disabledSkin;
    Margins margins;
    Ref<engine::NineSlice> background;
    Ref<engine::TextEditor> editor;
};

}  // namespace kit
