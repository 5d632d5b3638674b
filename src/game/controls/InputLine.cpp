/*
 * Keeps a text field and its button together as one control. What is typed decides through
 * joinInput() whether the button is enabled, and a tap raises "confirm" with the trimmed text. The
 * same joinInput() serves fields and buttons that are laid out elsewhere.
 */
#include "game/controls/InputLine.h"

namespace game {

namespace {

constexpr Colour PROMPT_COLOUR = 0x8A8078;
constexpr double BUTTON_WIDTH = 110;
constexpr double BUTTON_GAP = 10;

std::string trimmed(const std::string& text) {
    constexpr const char* BLANKS = " \t\r\n";
    const std::size_t first = text.find_first_not_of(BLANKS);
    // Text of blanks alone has no first character to keep and gives "". For "  Bob " the first is
    // 2 and the last 4, so 3 characters remain.
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(BLANKS) + 1 - first);
}

}  // namespace

InputLine::InputLine(std::string_view prompt, std::string_view buttonLabel)
    : field(add(make<TextInput>())), sender(add(make<CustomButton>(CustomButton::BLUE40))) {
    field->setPrompt(prompt, PROMPT_COLOUR);
    sender->setLabel(buttonLabel);
    sender->onTap(this, [this] { dispatch("confirm", text()); });
    joinInput(*field, *sender);
}

std::string InputLine::text() const {
    return trimmed(field->text());
}

void InputLine::draw() {
    setNaturalSize(420, 50);
    // The button keeps its width and the field takes the rest: 300 of 420 pixels, with the button
    // at 310.
    field->place(0, 0, width() - BUTTON_WIDTH - BUTTON_GAP, height());
    sender->place(width() - BUTTON_WIDTH, 0, BUTTON_WIDTH, height());
}

void joinInput(TextInput& input, Button& confirm) {
    const auto check = [&input, &confirm] { confirm.setEnabled(!trimmed(input.text()).empty()); };
    // Sets the button's state for the text that is already there, before any "change" arrives.
    check();
    input.on("change", &confirm, check);
    input.on("enter", &confirm, [&confirm] {
        if (confirm.isEnabled())
            confirm.dispatch("triggered");
    });
}

}  // namespace game
