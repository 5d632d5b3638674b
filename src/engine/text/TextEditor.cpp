/*
 * Runs an input field. Keyboard events change editedText or the composition; showText() then
 * rebuilds the visible text from the prompt or from the typed text, the dots and the composition,
 * and placeText() scrolls it and places the caret. A method that changes any of these must end in
 * showText(), or in placeText() if only size or wrapping changed. Changes to the typed text go
 * through finishEdit(), which shows the text before it raises "change". Whether the field has the
 * focus is not stored here but asked of Keyboard.
 */
#include "engine/text/TextEditor.h"

#include "engine/Keyboard.h"
#include "engine/core/Event.h"
#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "engine/text/Characters.h"
#include "engine/text/Text.h"
#include "engine/text/TextLayout.h"

namespace engine {

namespace {

// Takes 3 bytes in UTF-8; toVisiblePosition() and fromVisiblePosition() use this size to convert
// positions.
constexpr std::string_view DOT = "●";
constexpr double BLINK_SECONDS = 0.5;
constexpr double CARET_WIDTH = 2;
// One edit raises "change" at most this many times. Without this limit, two listeners that always correct
// each other's text would stop the game.
constexpr int MAX_CORRECTIONS = 10;

Ref<const TextFormat> withColour(const TextFormat& format, Colour colour) {
    FormatOptions options = format;
    options.colour = colour;
    return engine::format(std::move(options));
}

std::string dotsFor(std::string_view secret) {
    std::string dots;
    for (std::size_t i = characterCount(secret); i > 0; --i)
        dots += DOT;
    return dots;
}

// Returns the text without blanks if all other characters are Latin letters. An input method for Chinese shows
// the letters "carl" as "ca r l" until the player chooses characters. He has not typed these blanks himself.
std::string withoutSyllableBlanks(std::string composition) {
    const auto isLetterOrBlank = [](char character) {
        return character == ' ' || (character >= 'a' && character <= 'z') ||
               (character >= 'A' && character <= 'Z');
    };
    if (std::ranges::all_of(composition, isLetterOrBlank))
        std::erase(composition, ' ');
    return composition;
}

}  // namespace

TextEditor::TextEditor(Ref<const TextFormat> format) : visibleText(add(make<Text>())) {
    // showText() underlines the composition with a tag, so all text given to visibleText must be
    // escaped.
    visibleText->setMarkup(true);
    caret = add(make<Quad>(CARET_WIDTH, 1));
    caret->setVisible(false);
    setFormat(std::move(format));
    on("touch", this, &TextEditor::onTouch);
    on("typed", this, &TextEditor::onTyped);
    on("composing", this, &TextEditor::onComposing);
    on("key", this, &TextEditor::onKey);
    on("removedFromStage", this, &TextEditor::unfocus);
}

TextEditor::~TextEditor() = default;

void TextEditor::setText(std::string_view text) {
    finishEdit(editedText.setText(text));
}

void TextEditor::setFormat(Ref<const TextFormat> format) {
    visibleText->setFormat(std::move(format));
    // Read back, because Text replaces null by its plain format.
    textFormat = visibleText->format();
    promptFormat = withColour(*textFormat, promptColour);
    caret->setColour(textFormat->colour);
    showText();
}

void TextEditor::setPrompt(std::string_view text, Colour colour) {
    prompt = text;
    promptColour = colour;
    promptFormat = withColour(*textFormat, colour);
    showText();
}

void TextEditor::setMultiline(bool multiline) {
    editedText.setMultiline(multiline);
    placeText();
}

void TextEditor::setMasked(bool value) {
    isMasked = value;
    showText();
}

void TextEditor::setWidth(double width) {
    size.x = width;
    placeText();
}

void TextEditor::setHeight(double height) {
    size.y = height;
    placeText();
}

bool TextEditor::hasFocus() const {
    return Keyboard::receiver() == this;
}

void TextEditor::focus() {
    if (hasFocus() || !isOnStage())
        return;
    // The other field must lose the focus before the keyboard is opened for this one, so that it
    // accepts its composition and raises "focusOut" first.
    if (auto* other = dynamic_cast<TextEditor*>(Keyboard::receiver()))
        other->unfocus();
    stage()->on("touch", this, &TextEditor::onStageTouch);
    Keyboard::open(this);
    blinkTimer = every(BLINK_SECONDS, this, &TextEditor::toggleCaret);
    showText();
    dispatch("focusIn");
}

void TextEditor::unfocus() {
    if (!hasFocus())
        return;
    if (Stage* stage = this->stage())
        stage->off("touch", this, &TextEditor::onStageTouch);
    // Closed before the composition is accepted, so that the showText() in acceptComposition()
    // hides the caret and scrolls back to the beginning.
    Keyboard::close(this);
    blinkTimer->cancel();
    acceptComposition();
    dispatch("focusOut");
}

void TextEditor::onTouch(const Event& event) {
    const Touch& touch = Touch::of(event);
    if (!touch.endedOver(*this) || touch.isClaimedByOtherThan(this))
        return;
    focus();
    // While a composition is shown, positions in the visible text don't match those in the typed
    // text, so the caret stays.
    if (showsPrompt() || !composition.empty())
        return;
    editedText.setCaret(fromVisiblePosition(visibleText->layout().byteAt(touch.positionIn(*visibleText))));
    showText();
}

void TextEditor::onStageTouch(const Event& event) {
    const Touch& touch = Touch::of(event);
    if (touch.began() && !touch.isOver(*this))
        unfocus();
}

void TextEditor::onTyped(const Event& event) {
    composition.clear();
    finishEdit(editedText.typeText(event.data.text()));
}

void TextEditor::onComposing(const Event& event) {
    composition = event.data.text();
    showText();
}

void TextEditor::onKey(const Event& event) {
    const std::string& key = event.data.text();
    if (key == "backspace")
        return finishEdit(editedText.eraseBeforeCaret());
    if (key == "delete")
        return finishEdit(editedText.eraseAfterCaret());
    if (key == "control+v")
        return finishEdit(editedText.typeText(Keyboard::clipboard()));
    if (key == "enter") {
        // Comes first, so that listeners of "enter" find the composed characters in text().
        acceptComposition();
        return editedText.isMultiline() ? finishEdit(editedText.typeText("\n")) : dispatch("enter");
    }
    if (key == "escape")
        return unfocus();
    if (key == "left")
        editedText.moveLeft();
    else if (key == "right")
        editedText.moveRight();
    else if (key == "up" || key == "down")
        moveCaretByLines(key == "up" ? -1 : 1);
    else if (key == "home" || key == "end")
        editedText.setCaret(key == "home" ? 0 : text().size());
    showText();
}

void TextEditor::moveCaretByLines(int lines) {
    const Rect caretRect = visibleText->layout().caretAt(toVisiblePosition(editedText.caret()));
    // Aims at the middle of the neighbouring line, as if it had the same height: with top 24 and
    // height 24, up gives 36 - 24 = 12. Beyond the first or last line, byteAt() stays in that
    // line.
    const Point target{caretRect.x, caretRect.centre().y + lines * caretRect.height};
    editedText.setCaret(fromVisiblePosition(visibleText->layout().byteAt(target)));
}

void TextEditor::acceptComposition() {
    finishEdit(editedText.typeText(withoutSyllableBlanks(std::exchange(composition, {}))));
}

void TextEditor::finishEdit(bool hasTextChanged) {
    // Also needed if the text is unchanged, because the composition or the caret may have changed.
    showText();
    if (hasTextChanged)
        raiseChange();
}

// If a listener of "change" corrects the text, "change" is raised again, after all listeners have received
// the first event.
void TextEditor::raiseChange() {
    // A listener that corrects the text calls this method again. That inner call only sets
    // hasNewChange and returns, and the loop below then does another round.
    hasNewChange = true;
    if (std::exchange(isRaisingChange, true))
        return;
    for (int i = 0; i < MAX_CORRECTIONS && std::exchange(hasNewChange, false); ++i)
        dispatch("change");
    isRaisingChange = false;
}

bool TextEditor::showsPrompt() const {
    return text().empty() && composition.empty() && !hasFocus();
}

std::string TextEditor::withDotsIfMasked(const std::string& typedText) const {
    return isMasked ? dotsFor(typedText) : typedText;
}

std::size_t TextEditor::toVisiblePosition(std::size_t bytePosition) const {
    // With a mask, a caret after the 3 bytes of "né" is behind 2 characters, so the visible
    // position is 2 * 3 = 6.
    return isMasked ? characterCount(std::string_view(text()).substr(0, bytePosition)) * DOT.size()
                    : bytePosition;
}

std::size_t TextEditor::fromVisiblePosition(std::size_t bytePosition) const {
    return isMasked ? firstCharacters(text(), bytePosition / DOT.size()).size() : bytePosition;
}

void TextEditor::showText() {
    if (showsPrompt()) {
        visibleText->setFormat(promptFormat);
        visibleText->setText(escaped(prompt));
        return placeText();
    }
    const std::string visible = withDotsIfMasked(text());
    if (!composition.empty()) {
        // The composition is put in at the caret: text "abcd", caret 2 and composition "xy" show
        // "abxycd" with "xy" underlined.
        const std::size_t caretPosition = toVisiblePosition(editedText.caret());
        visibleText->setText(escaped(visible.substr(0, caretPosition)) + "<u>" +
                             escaped(withDotsIfMasked(composition)) + "</u>" +
                             escaped(visible.substr(caretPosition)));
    } else {
        visibleText->setText(escaped(visible));
    }
    visibleText->setFormat(textFormat);
    placeText();
}

// If the text is longer than the field, it is scrolled so that the caret is visible. Without the focus, the
// beginning is visible.
void TextEditor::placeText() {
    // Set before layout() is called, because a new width discards the layout and the reference
    // would dangle.
    visibleText->setWrapWidth(editedText.isMultiline() ? size.x : 0);
    const TextLayout& layout = visibleText->layout();
    const Rect caretRect = layout.caretAt(
        hasFocus() ? toVisiblePosition(editedText.caret()) + withDotsIfMasked(composition).size() : 0);
    const auto scrolledPosition = [](double oldPosition, double length, double fieldLength, double caretStart,
                                     double caretEnd) {
        // Moves the text only as far as the caret needs. With field length 100, text length 150,
        // caret from 130 to 132 and old position 0, the result is 100 - 132 = -32, above the
        // minimum of -50. The std::max keeps the inner limits in order if the caret is longer than
        // the field.
        const double minPosition = std::min(0.0, fieldLength - length);
        return std::clamp(std::clamp(oldPosition, -caretStart, std::max(-caretStart, fieldLength - caretEnd)),
                          minPosition, 0.0);
    };
    double x = scrolledPosition(visibleText->x(), layout.width() + CARET_WIDTH, size.x, caretRect.x,
                                caretRect.x + CARET_WIDTH);
    double y = scrolledPosition(visibleText->y(), layout.height(), size.y, caretRect.y, caretRect.bottom());
    // The layout aligns lines only within the widest one, so a text that fits is moved in the
    // field here: width 40 in a field of 100 gives x = 30 when centred.
    if (layout.width() + CARET_WIDTH < size.x && textFormat->align != Align::Left)
        x = (size.x - layout.width()) / (textFormat->align == Align::Centre ? 2 : 1);
    if (!editedText.isMultiline())
        y = std::round((size.y - layout.height()) / 2);
    // In a field with a single line, a line that is higher than the field is still shown completely.
    const double overflow = editedText.isMultiline() ? 0 : std::min(0.0, y);
    // A negative y widens the clip at both ends: a line of 34 in a field of 30 gives y = -2 and a
    // clip from -2 with height 34.
    setClip(Rect{0, overflow, size.x, size.y - 2 * overflow});
    visibleText->place(x, y);
    caret->place(x + caretRect.x, y + caretRect.y);
    caret->setHeight(caretRect.height);
    caret->setVisible(hasFocus());
    // While the player composes a text, the suggestions stay where it begins.
    if (hasFocus() && isOnStage() && composition.empty())
        Keyboard::setCaretArea(caret->boundsIn(*stage()));
}

void TextEditor::toggleCaret() {
    caret->setVisible(!caret->isVisible());
}

void TextEditor::onDispose() {
    // Must come before the base class is disposed, because it still shows the text and raises
    // "focusOut".
    unfocus();
    Container::onDispose();
}

}  // namespace engine
