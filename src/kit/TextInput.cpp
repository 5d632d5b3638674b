/*
 * Combines a text editor with a background picture behind it. The editor holds the text, the
 * prompt and the focus, so most setters just pass their value on; the control itself keeps only
 * the skins and margins. Each editor event is raised again by the control, and draw() picks the
 * skin and places both children.
 */
#include "kit/TextInput.h"

#include "engine/core/Event.h"
#include "engine/display/Image.h"
#include "engine/text/TextEditor.h"

namespace kit {

TextInput::TextInput() : background(add(make<engine::NineSlice>())), editor(add(make<engine::TextEditor>())) {
    for (const char* type : {"change", "enter", "focusIn", "focusOut"})
        editor->on(type, this, [this](const engine::Event& event) {
            // The skin depends on the focus, so "focusIn" and "focusOut" must mark the state as
            // changed.
            invalidate(Flag::State);
            dispatch(event.type);
        });
}

TextInput::~TextInput() = default;

const std::string& TextInput::text() const {
    return editor->text();
}

void TextInput::setText(std::string_view text) {
    editor->setText(text);
}

void TextInput::setPrompt(std::string_view prompt, engine::Colour colour) {
    editor->setPrompt(prompt, colour);
}

void TextInput::setAllowed(std::string_view characters) {
    editor->setAllowed(characters);
}

void TextInput::setMaxLength(int length) {
    // A negative length becomes 0, which means no limit. Cast directly, -1 would become a huge
    // number.
    editor->setMaxLength(static_cast<std::size_t>(std::max(0, length)));
}

void TextInput::setMultiline(bool multiline) {
    editor->setMultiline(multiline);
}

void TextInput::setMasked(bool masked) {
    editor->setMasked(masked);
}

void TextInput::focus() {
    editor->focus();
}

void TextInput::unfocus() {
    editor->unfocus();
}

bool TextInput::hasFocus() const {
    return editor->hasFocus();
}

void TextInput::setEnabled(bool enabled) {
    Control::setEnabled(enabled);
    // Enabling the field again does not give the focus back.
    if (!enabled)
        unfocus();
}

void TextInput::setFormat(Ref<const TextFormat> format) {
    editor->setFormat(std::move(format));
}

void TextInput::setSkins(Skin normal, Skin focused, Skin disabled) {
    update(this, normalSkin, std::move(normal), Flag::Styles);
    update(this, focusedSkin, std::move(focused), Flag::Styles);
    update(this, disabledSkin, std::move(disabled), Flag::Styles);
}

void TextInput::setMargins(Margins value) {
    update(this, margins, value, Flag::Layout);
}

DisplayObject* TextInput::hitTest(Point local) {
    return Control::hitTest(local) ? editor.get() : nullptr;
}

void TextInput::draw() {
    const Skin& stateSkin = !isEnabled() ? disabledSkin : hasFocus() ? focusedSkin : normalSkin;
    // Disabled wins over focused, and a skin that was not set falls back to the normal one.
    const Skin& skin = stateSkin ? stateSkin : normalSkin;
    setNaturalSize(skin.width(), skin.height());
    skin.applyTo(*background);
    background->place(0, 0, width(), height());
    editor->place(margins.left, margins.top, width() - margins.left - margins.right,
                  height() - margins.top - margins.bottom);
}

}  // namespace kit
