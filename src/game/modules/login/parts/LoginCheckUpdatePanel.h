// Tells the player that his game is too old, with a button that leads to the new version. There is no other
// button, because he can't continue with the old version.
#pragma once

#include "game/controls/windows/BaseAlert.h"

namespace game::login {

/// Raises "UpdateGame" when its button is tapped.
class LoginCheckUpdatePanel : public BaseAlert {
public:
    LoginCheckUpdatePanel();

protected:
    void initialize() override;
};

}  // namespace game::login
