/*
 * Ties a button to a text field: the check runs once at the start and again on "change", and
 * "enter" triggers the button only while it is enabled.
 */
#include "game/controls/JoinInput.h"

namespace game {

void joinInput(kit::TextInput& input, kit::Button& confirm) {
    const auto check = [&input, &confirm] {
        confirm.setEnabled(input.text().find_first_not_of(" \t\r\n") != std::string::npos);
    };
    check();
    input.on("change", &confirm, check);
    input.on("enter", &confirm, [&confirm] {
        if (confirm.isEnabled())
            confirm.dispatch("triggered");
    });
}

}  // namespace game
