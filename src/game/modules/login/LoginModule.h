// The login: the player signs in, chooses a server and enters the game.
#pragma once

#include "game/manager/LoadingModule.h"

namespace game::login {

/// Raises "LoginSuccess" when the player is in the game.
class LoginModule : public LoadingModule {
public:
    static constexpr const char* NAME = "login";
    LoginModule() : LoadingModule(NAME) {}

    void initialize() override;

    /// Returns the address of the web pages of the chosen game server: "http://host:port".
    static std::string webAddress();
    /// Returns the data of the account and the device, which some requests must contain. Returns none before
    /// the login server has accepted the player, and after he has entered the game.
    static Value accountData();

protected:
    void onReady() override;
};

}  // namespace game::login
