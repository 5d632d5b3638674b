#include "game/controls/QuantityChooser.h"

#include "game/controls/Create.h"

namespace game {

namespace {

constexpr double HEIGHT = 50, FIELD_WIDTH = 90, GAP = 8;

}  // namespace

QuantityChooser::QuantityChooser(int least, int most, Extra extra)
    : least(least), most(most), extra(extra), field(make<TextInput>()) {
    field->setAllowed("0-9");
    field->setMaxLength(4);
    field->setText(std::to_string(std::max(1, least)));
    field->on("change", this, &QuantityChooser::onTyped);
    answers = {{this, [this] { setQuantity(quantity() - 1); }},
               {this, [this] { setQuantity(quantity() + 1); }},
               {this, [this] { setQuantity(this->most); }}};
}

int QuantityChooser::quantity() const {
    return Value(field->text()).toInt();
}

void QuantityChooser::setQuantity(int quantity) {
    field->setText(std::to_string(std::clamp(quantity, least, most)));
}

void QuantityChooser::initialize() {
    const auto addButton = [this](auto& side, Ref<CustomButton> button, const char* name, auto onTap) {
        side.push_back(add(button)->onTap(this, onTap));
        button->setName(name);
        button->setMinTouchWidth(60);
        button->setMinTouchHeight(60);
    };
    if (extra == Extra::Fives)
        addButton(before, pictureButton("map/sub5"), "fiveFewer", [this] { setQuantity(quantity() - 5); });
    addButton(before, button(CustomButton::SUB), "fewer", [this] { answers.fewer(); });
    add(field);
    addButton(behind, button(CustomButton::ADD), "more", [this] { answers.more(); });
    if (extra == Extra::Fives)
        addButton(behind, pictureButton("map/add5"), "fiveMore", [this] { setQuantity(quantity() + 5); });
    if (extra == Extra::Most) {
        addButton(behind, button(CustomButton::YELLOW40, text("role_max")), "most",
                  [this] { answers.most(); });
        behind.back()->setSize(90, 46);
    }
}

void QuantityChooser::draw() {
    double buttons = 0;
    for (const auto* side : {&before, &behind})
        for (const auto& button : *side) {
            button->validate();
            buttons += button->width() + GAP;
        }
    setNaturalSize(buttons + FIELD_WIDTH, HEIGHT);
    field->setSize(width() - buttons, height());

    double x = 0;
    const auto lineUp = [&](const Ref<Control>& part) {
        part->place(x, std::floor((height() - part->height()) / 2));
        x += part->width() + GAP;
    };
    std::ranges::for_each(before, lineUp);
    lineUp(field);
    std::ranges::for_each(behind, lineUp);
}

// Limits the number to the largest quantity, and removes zeros at its beginning. An empty field stays empty,
// so that the player can type a new number.
void QuantityChooser::onTyped() {
    if (!field->text().empty())
        field->setText(std::to_string(std::min(quantity(), most)));
    dispatch("change");
}

}  // namespace game
