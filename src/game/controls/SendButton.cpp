/*
 * Keeps a button's enabled state in step with a field's text, and routes "enter" through the same
 * button.
 */
#include "game/controls/SendButton.h"

namespace game {

void bindSendButton(kit::TextInput& input, kit::Button& sendButton) {
    const auto updateButton = [&input, &sendButton] {
        sendButton.setEnabled(input.text().find_first_not_of(" \t\r\n") != std::string::npos);
    };
    // The field may already hold text before its first "change".
    updateButton();
    input.on("change", &sendButton, updateButton);
    input.on("enter", &sendButton, [&sendButton] {
        if (sendButton.isEnabled())
            sendButton.dispatch("triggered");
    });
}

}  // namespace game
