// Says what the login is doing. It is seen only when that takes a while. Touches go through to the screen beneath.
#pragma once

#include "engine/time/Clock.h"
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
    Ref<DelayedCall> unseen;
    Ref<CustomLabel> line;
};

}  // namespace game::login
