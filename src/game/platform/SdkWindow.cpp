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

constexpr double WIDTH = 460, HEIGHT = 250, HEAD = 48, MARGIN = 30;
constexpr engine::Colour BLUE = 0x1F69CE, PAPER = 0xF7F9FC, INK = 0x33404F, LINE = 0xC9D3DF;

}  // namespace

SdkWindow::SdkWindow(std::string title, std::string message, std::vector<std::string> buttons)
    : title(std::move(title)), message(std::move(message)), buttons(std::move(buttons)) {
    setName("sdkWindow");
    setSize(WIDTH, HEIGHT);
}

void SdkWindow::askFor(std::string fieldPrompt, std::string fieldValue) {
    asks = true;
    prompt = std::move(fieldPrompt);
    value = std::move(fieldValue);
}

std::string SdkWindow::entered() const {
    return input ? input->text() : value;
}

void SdkWindow::open() {
    PopUps::show(this);
    if (input)
        input->focus();
}

void SdkWindow::initialize() {
    add(make<Quad>(WIDTH, HEIGHT, PAPER));
    add(make<Quad>(WIDTH, HEAD, BLUE));
    add(make<Text>(title, format({.size = 22, .colour = 0xFFFFFF, .bold = true})), 20, 9);
    auto words = make<Text>(message, format({.size = 20, .colour = INK}));
    words->setWrapWidth(WIDTH - 2 * MARGIN);
    add(words, MARGIN, HEAD + 22);
    if (asks) {
        add(make<Quad>(WIDTH - 2 * MARGIN, 46, LINE), MARGIN, 112);
        add(make<Quad>(WIDTH - 2 * MARGIN - 2, 44, 0xFFFFFF), MARGIN + 1, 113);
        input = make<TextInput>();
        add(input, MARGIN + 10, 114, WIDTH - 2 * MARGIN - 20, 42);
        // The game's theme has already given the field a background. Remove it.
        input->setSkins({});
        input->setName("sdkInput");
        input->setFormat(format({.size = 22, .colour = INK}));
        input->setPrompt(prompt);
        input->setText(value);
        input->on("enter", this, [this] { close(0); });
    }
    const double room = (WIDTH - 2 * MARGIN + 20) / static_cast<double>(buttons.size());
    for (int i = 0; i < static_cast<int>(buttons.size()); ++i)
        addButton(i, MARGIN + i * room, room - 20);
    // If there are two buttons, the second one cancels, and the escape key does the same.
    if (buttons.size() == 2)
        on("escape", this, [this] { close(1); });
}

void SdkWindow::addButton(int number, double x, double width) {
    const bool isFirst = number == 0;
    add(make<Quad>(width, 48, isFirst ? BLUE : LINE), x, HEIGHT - 68);
    auto button = make<Button>();
    button->setName("sdkButton" + std::to_string(number));
    button->setLabel(buttons[static_cast<std::size_t>(number)]);
    button->setFormat(format({.size = 20, .colour = isFirst ? 0xFFFFFFu : INK, .bold = true}));
    add(button, x, HEIGHT - 68, width, 48)->onTap(this, [this, number] { close(number); });
}

void SdkWindow::close(int button) {
    const Ref<SdkWindow> held(this);
    removeFromParent();
    dispatch("closed", button);
}

}  // namespace game
