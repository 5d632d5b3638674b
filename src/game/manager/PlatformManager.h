// The one door between the game and the channel that distributes it: who the player and the device are, the
// chosen game server, and whatever the channel can do.
#pragma once

#include "engine/core/Object.h"
#include "game/records/login/ChannelData.h"

namespace game {

class QuavManager;

class PlatformManager {
public:
    static inline std::string appId, deviceID, deviceType, deviceVersion, versionId, macId;
    static inline std::string userId, userName, passWord, sessionId;
    static inline int gameId = 0;
    /// The game server's id, known after the login there.
    static inline int serverId = 0;
    static void setServerId(int id);

    /// The chosen game server. Empty fields before one is chosen; never null.
    static ChannelData& channelData();
    static void setChannelData(engine::Ref<ChannelData> server);

    /// Once, before the login screen.
    static void initialize();
    static void getDeviceInfo();
    static void Init();
    static void Login();
    static void Logout();
    static void Pay(const std::string& productId, double payNum, const std::string& extra = "");
    static void Exit();
    static void PayInit();
    static void ystraFacebookShare(const std::string& text);
    static int checkNetWork();
    static void ASExtraFunction(const std::string& type = "", const engine::Value& parameter = {});
    /// The voice service of other systems; this channel has none.
    static void ZundaFunction(const std::string& type = "", const engine::Value& parameter = {});
    static void quavSubmitExtendData();
    static void setPushInfo();
    /// Ends the program with this code.
    static void exitGame(int errorCode = 0);

    /// Raises "LoginPlatform" each time the player has signed in to the channel.
    static engine::Object& events();

    /// Signs in to the chosen game server.
    static void doLogin();

private:
    static QuavManager* binding();
};

}  // namespace game
