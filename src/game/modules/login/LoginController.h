// This controller is empty, because PlatformManager and ServerLogin control the login.
#pragma once

#include "game/base/Controller.h"

namespace game::login {

class LoginController : public Controller {};

}  // namespace game::login
