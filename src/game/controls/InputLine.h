// A line to type in, with a hint while it is empty, and the button that sends it.
//
//     find = add(make<InputLine>(text("friendShip_qingshuru"), text("friendShip_chazhao")), 60, 80, 420, 50);
//     find->on("confirm", this, &FriendsView::onFind);          // with the text
//
// Screens that lay input and button out by themselves join them with joinInput().
#pragma once

#include "game/controls/CustomButton.h"
#include "kit/TextInput.h"

namespace game {

/// Raises "confirm" when the button or "enter" is pressed. Blanks alone are nothing to send.
class InputLine : public Control {
public:
    InputLine(std::string_view prompt, std::string_view buttonLabel);

    /// Without blanks at its ends.
    std::string text() const;
    void setText(std::string_view text) { field->setText(text); }
    TextInput* input() const { return field.get(); }
    CustomButton* button() const { return sender.get(); }

protected:
    void draw() override;

private:
    Ref<TextInput> field;
    Ref<CustomButton> sender;
};

/// The button can be pressed once something stands in the field, and "enter" presses it too.
void joinInput(TextInput& input, Button& confirm);

}  // namespace game
