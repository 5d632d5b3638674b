// A field to type in, in its box.
//
// Raises "change" when the text has changed, also when code writes it, "enter" when the player is done with a
// single line, "focusIn" and "focusOut".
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

    /// Never the prompt.
    const std::string& text() const;
    /// Ignores the length limit and the allowed characters.
    void setText(std::string_view text);
    /// Stands in an empty field until somebody begins to type.
    void setPrompt(std::string_view prompt, engine::Colour colour = 0x8A8078);

    /// Ranges and single characters, such as "A-Za-z0-9_"; the empty text allows all.
    void setAllowed(std::string_view characters);
    /// In characters as the player sees them; 0 is without end.
    void setMaxLength(int length);
    /// Wraps its lines, and takes "enter" as a line break.
    void setMultiline(bool multiline);
    /// Shows a dot for each character.
    void setMasked(bool masked);

    void focus();
    void unfocus();
    bool hasFocus() const;
    void setEnabled(bool enabled) override;

    void setFormat(Ref<const TextFormat> format);
    void setSkins(Skin normal, Skin focused = {}, Skin disabled = {});
    /// Between the box and the text.
    void setMargins(Margins margins);

    /// A touch anywhere on the box goes to the editor.
    DisplayObject* hitTest(Point own) override;

protected:
    void draw() override;

private:
    Skin normal;
    Skin focused;
    Skin disabled;
    Margins margins;
    Ref<engine::NineSlice> background;
    Ref<engine::TextEditor> editor;
};

}  // namespace kit
