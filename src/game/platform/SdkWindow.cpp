#include "game/platform/SdkWindow.h"

#include "engine/display/Image.h"
#include "engine/text/Text.h"
#include "kit/PopUps.h"

namespace game {

using namespace kit;
using engine::format;
using engine::Quad;
using engine::Text;

namespace {

constexpr double WIDTH = 460, HEIGHT = 250, HEADER_HEIGHT = 48, MARGIN = 30;
constexpr double RIM_WIDTH = 3;
constexpr engine::Colour HEADER_COLOUR = 0x96251B, BACKGROUND_COLOUR = 0xF8EBCB, TEXT_COLOUR = 0x4A2A18,
                         BORDER_COLOUR = 0xDBC08E, RIM_COLOUR = 0xD9A441;

}  // namespace

SdkWindow::SdkWindow(std::string title, std::string message, std::vector<std::string> buttonLabels)
    : title(std::move(title)), message(std::move(message)), buttonLabels(std::move(buttonLabels)) {
    setName("sdkWindow");
    setSize(WIDTH, HEIGHT);
}

void SdkWindow::addTextField(std::string fieldPrompt, std::string fieldValue) {
    hasTextField = true;
    prompt = std::move(fieldPrompt);
    initialText = std::move(fieldValue);
}

std::string SdkWindow::enteredText() const {
    return input ? input->text() : initialText;
}

void SdkWindow::open() {
    PopUps::show(this);
    if (input)
        input->focus();
}

void SdkWindow::initialize() {
    add(make<Quad>(WIDTH + 2 * RIM_WIDTH, HEIGHT + 2 * RIM_WIDTH, RIM_COLOUR), -RIM_WIDTH, -RIM_WIDTH);
    add(make<Quad>(WIDTH, HEIGHT, BACKGROUND_COLOUR));
    add(make<Quad>(WIDTH, HEADER_HEIGHT, HEADER_COLOUR));
    add(make<Text>(title, format({.size = 22, .colour = 0xFFFFFF, .bold = true})), 20, 9);
    auto text = make<Text>(message, format({.size = 20, .colour = TEXT_COLOUR}));
    text->setWrapWidth(WIDTH - 2 * MARGIN);
    add(text, MARGIN, HEADER_HEIGHT + 22);
    if (hasTextField) {
        add(make<Quad>(WIDTH - 2 * MARGIN, 46, BORDER_COLOUR), MARGIN, 112);
        add(make<Quad>(WIDTH - 2 * MARGIN - 2, 44, 0xFFFBF0), MARGIN + 1, 113);
        input = make<TextInput>();
        add(input, MARGIN + 10, 114, WIDTH - 2 * MARGIN - 20, 42);
        // The game's theme has already given the field a background. Remove it.
        input->setSkins({});
        input->setName("sdkInput");
        input->setFormat(format({.size = 22, .colour = TEXT_COLOUR}));
        input->setPrompt(prompt);
        input->setText(initialText);
        input->on("enter", this, [this] { close(0); });
    }
    const double buttonDistance = (WIDTH - 2 * MARGIN + 20) / static_cast<double>(buttonLabels.size());
    for (int i = 0; i < static_cast<int>(buttonLabels.size()); ++i)
        addButton(i, MARGIN + i * buttonDistance, buttonDistance - 20);
    // If there are two buttons, the second one cancels, and the escape key does the same.
    if (buttonLabels.size() == 2)
        on("escape", this, [this] { close(1); });
}

void SdkWindow::addButton(int index, double x, double width) {
    const bool isFirst = index == 0;
    add(make<Quad>(width, 48, isFirst ? HEADER_COLOUR : BORDER_COLOUR), x, HEIGHT - 68);
    auto button = make<Button>();
    button->setName("sdkButton" + std::to_string(index));
    button->setLabel(buttonLabels[static_cast<std::size_t>(index)]);
    button->setFormat(format({.size = 20, .colour = isFirst ? 0xFFFFFFu : TEXT_COLOUR, .bold = true}));
    add(button, x, HEIGHT - 68, width, 48)->onTap(this, [this, index] { close(index); });
}

void SdkWindow::close(int button) {
    const Ref<SdkWindow> keepAlive(this);
    removeFromParent();
    dispatch("closed", button);
}

}  // namespace game
