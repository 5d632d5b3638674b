// Says what the login is doing. Touches go through to the screen beneath.
#pragma once

#include "game/controls/windows/BaseAlert.h"

namespace game {
class CustomLabel;
}

namespace game::login {

class LoginAlertPanel : public BaseAlert {
public:
    LoginAlertPanel();

    /// Shows the text of a language key.
    void addTip(const std::string& key);
    void removeTip();

protected:
    void initialize() override;
    void draw() override;

private:
    std::string key;
    Ref<CustomLabel> line;
};

}  // namespace game::login
