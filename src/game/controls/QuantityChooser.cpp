/*
 * Keeps a quantity as the text of an input field, with buttons that change it. The field is the
 * only place where the number is stored: quantity() parses it, and setQuantity() writes it back
 * within the limits. Typing goes through onTyped(), which applies only the upper limit.
 */
#include "game/controls/QuantityChooser.h"

#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double HEIGHT = 50, FIELD_WIDTH = 90, GAP = 8;

}  // namespace

QuantityChooser::QuantityChooser(int minQuantity, int maxQuantity, ExtraButtons extra)
    : minQuantity(minQuantity), maxQuantity(maxQuantity), extra(extra), field(make<TextInput>()) {
    field->setAllowed("0-9");
    field->setMaxLength(4);
    // Starts at 1 even if the minimum is 0, while a minimum of 5 starts at 5.
    field->setText(std::to_string(std::max(1, minQuantity)));
    field->on("change", this, &QuantityChooser::onTyped);
    tapHandlers = {{this, [this] { setQuantity(quantity() - 1); }},
                   {this, [this] { setQuantity(quantity() + 1); }},
                   {this, [this] { setQuantity(this->maxQuantity); }}};
}

int QuantityChooser::quantity() const {
    return Value(field->text()).toInt();
}

void QuantityChooser::setQuantity(int quantity) {
    // With limits of 1 and 99, "+5" at 97 gives 99, and "-" in an empty field gives 1. The minimum
    // must not exceed the maximum, as std::clamp requires.
    field->setText(std::to_string(std::clamp(quantity, minQuantity, maxQuantity)));
}

void QuantityChooser::initialize() {
    const auto addButton = [this](auto& side, Ref<CustomButton> button, const char* name, auto onTap) {
        side.push_back(add(button)->onTap(this, onTap));
        button->setName(name);
        button->setMinTouchWidth(60);
        button->setMinTouchHeight(60);
    };
    if (extra == ExtraButtons::FiveSteps)
        addButton(buttonsBefore, pictureButton("map/sub5"), "fiveFewer",
                  [this] { setQuantity(quantity() - 5); });
    // Looks up the handler at the time of the tap, so setTapHandlers() also works after the
    // buttons have been made.
    addButton(buttonsBefore, button(CustomButton::SUB), "fewer", [this] { tapHandlers.fewer(); });
    add(field);
    addButton(buttonsAfter, button(CustomButton::ADD), "more", [this] { tapHandlers.more(); });
    if (extra == ExtraButtons::FiveSteps)
        addButton(buttonsAfter, pictureButton("map/add5"), "fiveMore",
                  [this] { setQuantity(quantity() + 5); });
    if (extra == ExtraButtons::Maximum) {
        addButton(buttonsAfter, button(CustomButton::YELLOW40, text("role_max")), "most",
                  [this] { tapHandlers.maximum(); });
        buttonsAfter.back()->setSize(90, 46);
    }
}

void QuantityChooser::draw() {
    double buttonsWidth = 0;
    for (const auto* side : {&buttonsBefore, &buttonsAfter})
        for (const auto& button : *side) {
            button->validate();
            buttonsWidth += button->width() + GAP;
        }
    // Every button brings one gap, which is enough to separate all parts. Buttons of 40, 40 and 90
    // need 194, and the field adds 90 to make 284. At a width of 300, the field grows to 106.
    setNaturalSize(buttonsWidth + FIELD_WIDTH, HEIGHT);
    field->setSize(width() - buttonsWidth, height());

    double x = 0;
    const auto lineUp = [&](const Ref<Control>& part) {
        part->place(x, std::floor((height() - part->height()) / 2));
        x += part->width() + GAP;
    };
    std::ranges::for_each(buttonsBefore, lineUp);
    lineUp(field);
    std::ranges::for_each(buttonsAfter, lineUp);
}

// Limits the number to the largest quantity, and removes zeros at its beginning. An empty field stays empty,
// so that the player can type a new number.
void QuantityChooser::onTyped() {
    // With a maximum of 99, "007" becomes 7 and "150" becomes 99. A number below the minimum
    // stays, as it may be the start of a longer one.
    if (!field->text().empty())
        field->setText(std::to_string(std::min(quantity(), maxQuantity)));
    dispatch("change");
}

}  // namespace game
