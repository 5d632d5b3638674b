#include "game/controls/QuantityChooser.h"

#include "game/controls/Create.h"

namespace game {

QuantityChooser::QuantityChooser(int least, int most) : least(least), most(most), field(make<TextInput>()) {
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

void QuantityChooser::setMost(int value) {
    most = std::max(least, value);
    if (quantity() > most)
        setQuantity(most);
}

void QuantityChooser::initialize() {
    setSize(330, 50);
    auto fewer = add(button(CustomButton::SUB), 0, 2);
    add(field, 54, 0, 90, 50);
    auto more = add(button(CustomButton::ADD), 152, 2);
    add(button(CustomButton::YELLOW40, text("role_max")), 220, 2, 90, 46)->onTap(this, [this] {
        answers.most();
    });

    fewer->setName("fewer");
    more->setName("more");
    fewer->onTap(this, [this] { answers.fewer(); });
    more->onTap(this, [this] { answers.more(); });
    for (const auto& button : {fewer, more}) {
        button->setMinTouchWidth(60);
        button->setMinTouchHeight(60);
    }
}

// Too much becomes the most there can be, and zeros in front go. An empty field waits for the player.
void QuantityChooser::onTyped() {
    if (!field->text().empty())
        field->setText(std::to_string(std::min(quantity(), most)));
    dispatch("change");
}

}  // namespace game
