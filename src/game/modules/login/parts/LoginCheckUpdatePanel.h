// The way to the new version, and the only one.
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
