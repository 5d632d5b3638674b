// From the start-up picture to the player's record.
#pragma once

#include "game/manager/LoadingModule.h"

namespace game::login {

/// Raises "LoginSuccess" when the player is in the game.
class LoginModule : public LoadingModule {
public:
    static constexpr const char* NAME = "login";
    LoginModule() : LoadingModule(NAME) {}

    void initialize() override;

    /// Where the web pages of the chosen game server begin: "http://host:port".
    static std::string webAddress();
    /// The account and device, as requests name them; none before the login server has answered.
    static Value identity();

protected:
    void onReady() override;
};

}  // namespace game::login
