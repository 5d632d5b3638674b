// The buttons of the login screen and of the screen for a new character. Their pictures are in the atlas
// "login".
#pragma once

#include "game/controls/CustomButton.h"

namespace game {

class CustomLabel;

class LoginButton : public CustomButton {
public:
    /// ENTER is the red button that starts the game, SERVER the blue button with the name of a server.
    enum Style { ENTER = 3, SERVER = 4 };

    explicit LoginButton(Style style);
    void setText(const std::string& text);

protected:
    void initialize() override;
    void draw() override;

private:
    const Style buttonStyle;
    std::string caption;
    Ref<CustomLabel> captionLabel;
};

}  // namespace game
