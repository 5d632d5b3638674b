// A field to type in, through the system's input method.
//
// Raises "change" when the text has changed, also when code writes it, "enter" when the player is done with a
// single line, "focusIn" and "focusOut".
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

    /// Never the prompt.
    const std::string& text() const { return edited.text(); }
    /// Ignores the length limit and the allowed characters.
    void setText(std::string_view text);
    void setFormat(Ref<const TextFormat> format);
    /// What stands there while nothing does, until somebody begins to type.
    void setPrompt(std::string_view prompt, Colour colour = 0x4F4F4F);

    /// Ranges and single characters, such as "A-Za-z0-9_"; the empty text allows all.
    void setAllowed(std::string_view characters) { edited.setAllowed(characters); }
    /// In characters as the player sees them; 0 is without end.
    void setMaxLength(std::size_t length) { edited.setMaxLength(length); }
    /// Wraps its lines, and takes "enter" as a line break.
    void setMultiline(bool multiline);
    /// Shows a dot for each character.
    void setMasked(bool masked);

    void focus();
    void unfocus();
    bool hasFocus() const;

    void setWidth(double width) override;
    void setHeight(double height) override;
    Rect contentBounds() const override { return {0, 0, size.x, size.y}; }

protected:
    bool covers(Point own) const override { return contentBounds().contains(own); }
    void onDispose() override;

private:
    void onTouch(const Event& event);
    void onStageTouch(const Event& event);
    void onTyped(const Event& event);
    void onComposing(const Event& event);
    void onKey(const Event& event);
    void moveLine(int lines);
    void finish(bool textChanged);
    void raiseChange();

    bool showsPrompt() const;
    /// Bytes of the text to bytes of what is shown, and back.
    std::size_t toShown(std::size_t byte) const;
    std::size_t fromShown(std::size_t byte) const;
    void show();
    void placeText();
    void blink();

    EditedText edited;
    Ref<const TextFormat> look;
    Ref<const TextFormat> promptLook;
    std::string prompt;
    Colour promptColour = 0;
    /// The input method's composition (pre-edit text), as it is shown.
    std::string composed;
    bool masked = false;
    Point size;

    Ref<Text> shown;
    Ref<Quad> caret;
    Ref<DelayedCall> blinking;
    bool raising = false;
    bool changedAgain = false;
};

}  // namespace engine
