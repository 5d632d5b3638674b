// Connects the game with the services of the phone, and with the SDK of the channel: the company that
// distributes the game. Only PlatformManager uses this class.
#pragma once

#include "game/manager/PlatformManager.h"
#include "game/manager/RetryingFetch.h"

namespace engine {
class Event;
}

namespace game {

/// Raises "LoginPlatform" when the player has signed in to the channel.
class QuavManager : public engine::Object, public ChannelIdentity {
public:
    /// Fills the fields that describe the device.
    void getDeviceInfo();
    /// Loads the price list for gold from the chosen game server. When the list has arrived, gameEvents()
    /// raises "PayListArrived".
    void ASPayInit();
    /// Returns 1 for a free network such as Wi-Fi, 0 for a mobile network, and -1 if there is no network.
    int checkNetWork() const;
    void ASInitialize();
    void ASLogin();
    void ASLogout();
    void ASPay(const std::string& productId, double payNum, const std::string& extra = "");
    void ASSubmitExtendData();
    void ASExit();
    /// Shows a message with one button, which restarts the game.
    void logout(const std::string& message, const std::string& title, const std::string& buttonLabel);
    void exitGame(ExitCode code);
    void ASExtraFunction(const std::string& type = "", const engine::Value& parameter = {});

    /// Returns a text of 36 characters that identifies one payment.
    static std::string createGUID();

private:
    void onCallback(engine::Event& event);
    void onLogin(int code, const engine::Value& data);
    void onExit(int code);
    void OnStatusEventHandler(engine::Event& event);
    void onPayList(const engine::XmlDocument& list);

    engine::Ref<RetryingFetch> payListFetch;
};

}  // namespace game
