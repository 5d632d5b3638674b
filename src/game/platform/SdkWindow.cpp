/*
 * Builds a small window from stored texts and reports how it was closed. The constructor and
 * addTextField() only store values, and initialize() creates the controls from them. Button taps,
 * Enter and Escape all end in close(), which raises "closed" with an index.
 */
#include "game/platform/SdkWindow.h"

#include "engine/text/Text.h"
#include "kit/PopUps.h"

namespace game {

using namespace kit;
using engine::format;
using engine::Text;

namespace {

constexpr double WIDTH = 460, HEIGHT = 270, MARGIN = 36, BUTTON_HEIGHT = 60, BUTTON_GAP = 16;
constexpr engine::Colour TITLE_COLOUR = 0xFFD971, TEXT_COLOUR = 0xE5E5E5;

}  // namespace

SdkWindow::SdkWindow(std::string title, std::string message, std::vector<std::string> buttonLabels)
    : title(std::move(title)), message(std::move(message)), buttonLabels(std::move(buttonLabels)) {
    setName("sdkWindow");
    setSize(WIDTH, HEIGHT);
}

// Call this before initialize() runs, because the field is created there.
void SdkWindow::addTextField(std::string fieldPrompt, std::string fieldValue) {
    hasTextField = true;
    prompt = std::move(fieldPrompt);
    initialText = std::move(fieldValue);
}

std::string SdkWindow::enteredText() const {
    // Before the field exists, this is the text that it will begin with.
    return input ? input->text() : initialText;
}

void SdkWindow::open() {
    PopUps::show(this);
    if (input)
        input->focus();
}

void SdkWindow::setBackground(Ref<engine::DisplayObject> background) {
    // Index 0 puts the background behind the texts and buttons.
    addAt(background, 0);
    background->place(0, 0, WIDTH, HEIGHT);
}

void SdkWindow::initialize() {
    add(make<Text>(title, format({.size = 24, .colour = TITLE_COLOUR, .bold = true})), MARGIN, 24);
    auto text = make<Text>(message, format({.size = 20, .colour = TEXT_COLOUR}));
    text->setWrapWidth(WIDTH - 2 * MARGIN);
    add(text, MARGIN, 68);
    if (hasTextField) {
        input = make<TextInput>();
        add(input, MARGIN, 106, WIDTH - 2 * MARGIN, 50);
        input->setName("sdkInput");
        input->setPrompt(prompt);
        input->setText(initialText);
        input->on("enter", this, [this] { close(0); });
    }
    // The distance includes one gap, so the last button ends at the right margin. With two buttons
    // it is (460 - 72 + 16) / 2 = 202: each is 186 wide, and the second runs from 238 to 424.
    const double buttonDistance =
        (WIDTH - 2 * MARGIN + BUTTON_GAP) / static_cast<double>(buttonLabels.size());
    for (int i = 0; i < static_cast<int>(buttonLabels.size()); ++i)
        addButton(i, MARGIN + i * buttonDistance, buttonDistance - BUTTON_GAP);
    // If there are two buttons, the second one cancels, and the escape key does the same.
    if (buttonLabels.size() == 2)
        on("escape", this, [this] { close(1); });
}

void SdkWindow::addButton(int index, double x, double width) {
    auto button = make<Button>();
    button->setName("sdkButton" + std::to_string(index));
    button->setStyleName(index == 0 ? FIRST_BUTTON : OTHER_BUTTON);
    button->setLabel(buttonLabels[static_cast<std::size_t>(index)]);
    add(button, x, HEIGHT - BUTTON_HEIGHT - 26, width, BUTTON_HEIGHT)->onTap(this, [this, index] {
        close(index);
    });
}

void SdkWindow::close(int button) {
    // Removing the window can drop the last reference to it, so this one keeps it alive until the
    // event has been raised.
    const Ref<SdkWindow> keepAlive(this);
    removeFromParent();
    dispatch("closed", button);
}

}  // namespace game
