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

constexpr std::string_view DOT = "●";
constexpr double BLINK_SECONDS = 0.5;
constexpr double CARET_WIDTH = 2;
// Two listeners of "change" that always correct each other must not stop the game.
constexpr int MOST_CORRECTIONS = 10;

Ref<const TextFormat> inColour(const TextFormat& format, Colour colour) {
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

}  // namespace

TextEditor::TextEditor(Ref<const TextFormat> format) : shown(add(make<Text>())) {
    shown->setMarkup(true);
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
    finish(edited.setText(text));
}

void TextEditor::setFormat(Ref<const TextFormat> format) {
    shown->setFormat(std::move(format));
    look = shown->format();
    promptLook = inColour(*look, promptColour);
    caret->setColour(look->colour);
    show();
}

void TextEditor::setPrompt(std::string_view text, Colour colour) {
    prompt = text;
    promptColour = colour;
    promptLook = inColour(*look, colour);
    show();
}

void TextEditor::setMultiline(bool multiline) {
    edited.setMultiline(multiline);
    placeText();
}

void TextEditor::setMasked(bool value) {
    masked = value;
    show();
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
    if (auto* other = dynamic_cast<TextEditor*>(Keyboard::receiver()))
        other->unfocus();
    stage()->on("touch", this, &TextEditor::onStageTouch);
    Keyboard::open(this, boundsIn(*stage()));
    blinking = every(BLINK_SECONDS, this, &TextEditor::blink);
    show();
    dispatch("focusIn");
}

void TextEditor::unfocus() {
    if (!hasFocus())
        return;
    if (Stage* stage = this->stage())
        stage->off("touch", this, &TextEditor::onStageTouch);
    Keyboard::close(this);
    blinking->cancel();
    composed.clear();
    show();
    dispatch("focusOut");
}

void TextEditor::onTouch(const Event& event) {
    const Touch& touch = Touch::of(event);
    if (!touch.endedOver(*this) || touch.isLostTo(this))
        return;
    focus();
    if (showsPrompt() || !composed.empty())
        return;
    edited.setCaret(fromShown(shown->layout().byteAt(touch.in(*shown))));
    show();
}

void TextEditor::onStageTouch(const Event& event) {
    const Touch& touch = Touch::of(event);
    if (touch.began() && !touch.isOver(*this))
        unfocus();
}

void TextEditor::onTyped(const Event& event) {
    composed.clear();
    finish(edited.type(event.data.text()));
}

void TextEditor::onComposing(const Event& event) {
    composed = masked ? dotsFor(event.data.text()) : event.data.text();
    show();
}

void TextEditor::onKey(const Event& event) {
    const std::string& key = event.data.text();
    if (key == "backspace")
        return finish(edited.eraseBefore());
    if (key == "delete")
        return finish(edited.eraseAfter());
    if (key == "control+v")
        return finish(edited.type(Keyboard::clipboard()));
    if (key == "enter" && edited.isMultiline())
        return finish(edited.type("\n"));
    if (key == "enter")
        return dispatch("enter");
    if (key == "escape")
        return unfocus();
    if (key == "left")
        edited.moveLeft();
    else if (key == "right")
        edited.moveRight();
    else if (key == "up" || key == "down")
        moveLine(key == "up" ? -1 : 1);
    else if (key == "home" || key == "end")
        edited.setCaret(key == "home" ? 0 : text().size());
    show();
}

void TextEditor::moveLine(int lines) {
    const Rect place = shown->layout().caretAt(toShown(edited.caret()));
    const Point target{place.x, place.centre().y + lines * place.height};
    edited.setCaret(fromShown(shown->layout().byteAt(target)));
}

void TextEditor::finish(bool textChanged) {
    show();
    if (textChanged)
        raiseChange();
}

// A listener of "change" may correct the text. This is a new change, and is raised after the first one.
void TextEditor::raiseChange() {
    changedAgain = true;
    if (std::exchange(raising, true))
        return;
    for (int i = 0; i < MOST_CORRECTIONS && std::exchange(changedAgain, false); ++i)
        dispatch("change");
    raising = false;
}

bool TextEditor::showsPrompt() const {
    return text().empty() && composed.empty() && !hasFocus();
}

std::size_t TextEditor::toShown(std::size_t byte) const {
    return masked ? characterCount(std::string_view(text()).substr(0, byte)) * DOT.size() : byte;
}

std::size_t TextEditor::fromShown(std::size_t byte) const {
    return masked ? firstCharacters(text(), byte / DOT.size()).size() : byte;
}

void TextEditor::show() {
    if (showsPrompt()) {
        shown->setFormat(promptLook);
        shown->setText(escaped(prompt));
        return placeText();
    }
    const std::string visible = masked ? dotsFor(text()) : text();
    if (!composed.empty()) {
        const std::size_t at = toShown(edited.caret());
        shown->setText(escaped(visible.substr(0, at)) + "<u>" + escaped(composed) + "</u>" +
                       escaped(visible.substr(at)));
    } else {
        shown->setText(escaped(visible));
    }
    shown->setFormat(look);
    placeText();
}

// If the text is longer than the field, it is scrolled so that the caret is visible. Without the focus, the
// beginning is visible.
void TextEditor::placeText() {
    shown->setWrapWidth(edited.isMultiline() ? size.x : 0);
    const TextLayout& layout = shown->layout();
    const Rect at = layout.caretAt(hasFocus() ? toShown(edited.caret()) + composed.size() : 0);
    const auto scrolled = [](double now, double length, double room, double caretStart, double caretEnd) {
        const double most = std::min(0.0, room - length);
        return std::clamp(std::clamp(now, -caretStart, std::max(-caretStart, room - caretEnd)), most, 0.0);
    };
    double x = scrolled(shown->x(), layout.width() + CARET_WIDTH, size.x, at.x, at.x + CARET_WIDTH);
    double y = scrolled(shown->y(), layout.height(), size.y, at.y, at.bottom());
    if (layout.width() + CARET_WIDTH < size.x && look->align != Align::Left)
        x = (size.x - layout.width()) / (look->align == Align::Centre ? 2 : 1);
    if (!edited.isMultiline())
        y = std::round((size.y - layout.height()) / 2);
    // If a line is higher than the field, it is still shown completely.
    const double above = edited.isMultiline() ? 0 : std::min(0.0, y);
    setClip(Rect{0, above, size.x, size.y - 2 * above});
    shown->place(x, y);
    caret->place(x + at.x, y + at.y);
    caret->setHeight(at.height);
    caret->setVisible(hasFocus());
}

void TextEditor::blink() {
    caret->setVisible(!caret->isVisible());
}

void TextEditor::onDispose() {
    unfocus();
    Container::onDispose();
}

}  // namespace engine
