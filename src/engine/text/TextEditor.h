// An input field, into which the player types with the keyboard or the input method of the system.
//
// Raises "change" when the text has changed, even if the program has changed it. Raises "enter" when the
// player presses Enter in a field with a single line. Also raises "focusIn" and "focusOut".
#pragma once

#include "engine/display/Container.h"
#include "engine/text/EditedText.h"
#include "engine/text/TextFormat.h"

namespace engine {

class DelayedCall;
class Event;
class Quad;
class Text;

class TextEditor : public Container {
public:
    explicit TextEditor(Ref<const TextFormat> format = nullptr);
    ~TextEditor() override;

    /// The typed text, never the prompt.
    const std::string& text() const { return editedText.text(); }
    /// Accepts any text, without regard to the maximum length and the allowed characters.
    void setText(std::string_view text);
    void setFormat(Ref<const TextFormat> format);
    /// The prompt is shown while the field is empty and does not have the focus.
    void setPrompt(std::string_view prompt, Colour colour = 0x4F4F4F);

    /// The characters that may be typed, as ranges and single characters, such as "A-Za-z0-9_". If empty, all
    /// characters are allowed. Control characters are always refused.
    void setAllowed(std::string_view characters) { editedText.setAllowed(characters); }
    /// The largest number of characters that can be typed, or 0 for no limit.
    void setMaxLength(std::size_t length) { editedText.setMaxLength(length); }
    /// If true, long lines are wrapped, and Enter begins a new line.
    void setMultiline(bool multiline);
    /// If true, a dot is shown instead of each character, as for a password.
    void setMasked(bool masked);

    void focus();
    void unfocus();
    bool hasFocus() const;

    void setWidth(double width) override;
    void setHeight(double height) override;
    Rect contentBounds() const override { return {0, 0, size.x, size.y}; }

protected:
    bool covers(Point local) const override { return contentBounds().contains(local); }
    void onDispose() override;

private:
    void onTouch(const Event& event);
    void onStageTouch(const Event& event);
    void onTyped(const Event& event);
    void onComposing(const Event& event);
    void onKey(const Event& event);
    void moveCaretByLines(int lines);
    /// Makes the composed text a part of the field's text, without blanks that the input method has added.
    void acceptComposition();
    void finishEdit(bool hasTextChanged);
    void raiseChange();

    bool showsPrompt() const;
    std::string withDotsIfMasked(const std::string& typedText) const;
    /// Converts a position in the text to the position in the visible text, which can consist of dots. All
    /// positions are in bytes.
    std::size_t toVisiblePosition(std::size_t bytePosition) const;
    /// Converts a position in the visible text to the position in the text.
    std::size_t fromVisiblePosition(std::size_t bytePosition) const;
    void showText();
    void placeText();
    void toggleCaret();

    EditedText editedText;
    Ref<const TextFormat> textFormat;
    Ref<const TextFormat> promptFormat;
    std::string prompt;
    Colour promptColour = 0;
    /// The text that the player is still composing with the input method, before it becomes part of the
    /// field's text.
    std::string composition;
    bool isMasked = false;
    Point size;

    Ref<Text> visibleText;
    Ref<Quad> caret;
    Ref<DelayedCall> blinkTimer;
    bool isRaisingChange = false;
    bool hasNewChange = false;
};

}  // namespace engine
