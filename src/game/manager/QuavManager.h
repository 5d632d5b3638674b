// Ties the channel's SDK and the phone's services to the game. Only PlatformManager speaks to it.
#pragma once

#include "game/manager/RetryingFetch.h"

namespace engine {
class Event;
}

namespace game {

/// Raises "LoginPlatform" when the player has signed in to the channel.
class QuavManager : public engine::Object {
public:
    std::string appId, deviceID, deviceType, deviceVersion, versionId, macId;
    std::string userId;
    std::string userName = "NULL";
    std::string sessionId;
    int gameId = 0;
    /// The game server's, written after the login there.
    int serverId = 0;

    /// Asks the device who it is.
    void getDeviceInfo();
    /// Fetches the top-up catalogue of the chosen game server; gameEvents() raises "PayListArrived".
    void ASPayInit();
    /// 1 by Wi-Fi, 0 by another network, -1 without one.
    int checkNetWork() const;
    void ASInitialize();
    void ASLogin();
    void ASLogout();
    void ASPay(const std::string& productId, double payNum, const std::string& extra = "");
    void ASSubmitExtendData();
    void ASExit();
    void logout(const std::string& message, const std::string& title, const std::string& confirm);
    void exitGame(int code);
    void ASExtraFunction(const std::string& type = "", const engine::Value& parameter = {});

    /// 36 characters that no other payment has.
    static std::string createGUID();

private:
    void onCallback(engine::Event& event);
    void onLogin(int code, const engine::Value& data);
    void onExit(int code);
    void OnStatusEventHandler(engine::Event& event);
    void onPayList(const engine::XmlDocument& list);

    engine::Ref<RetryingFetch> payList;
};

}  // namespace game
