// The buttons of the login and character screens, in the pictures of the login atlas.
#pragma once

#include "game/controls/CustomButton.h"

namespace game {

class CustomLabel;

class LoginButton : public CustomButton {
public:
    /// The red one that leads into the game, and the blue one of a server.
    enum Style { ENTER = 3, SERVER = 4 };

    explicit LoginButton(Style style);
    void setText(const std::string& text);

protected:
    void initialize() override;
    void draw() override;

private:
    const Style look;
    std::string words;
    Ref<CustomLabel> line;
};

}  // namespace game
