// The login is driven by the channel and by ServerLogin; the screen only has to be there.
#pragma once

#include "game/base/Controller.h"

namespace game::login {

class LoginController : public Controller {};

}  // namespace game::login
