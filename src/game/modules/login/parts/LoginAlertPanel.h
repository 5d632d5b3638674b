// Shows the player what the login is doing. The panel becomes visible only if this takes longer than a
// moment. Touches reach the screen behind it.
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

    /// Shows the text with this key.
    void addTip(const std::string& key);
    void removeTip();

protected:
    void initialize() override;
    void draw() override;

private:
    std::string textKey;
    Ref<DelayedCall> pendingAppearance;
    Ref<CustomLabel> tipLabel;
};

}  // namespace game::login
