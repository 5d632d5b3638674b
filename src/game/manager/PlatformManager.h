// Connects the game with the channel, the company that distributes it. Knows the player's account, the device
// and the chosen game server, and offers the channel's functions.
#pragma once

#include "engine/core/Object.h"
#include "game/manager/ExitCode.h"
#include "game/records/login/ChannelData.h"

namespace game {

class QuavManager;

/// Identifies the game, the device, the player's account and the game server. PlatformManager and QuavManager
/// share these values.
struct ChannelIdentity {
    static inline std::string appId, deviceID, deviceType, deviceVersion, versionId, macId;
    static inline std::string userId, sessionId;
    /// This channel does not tell the game the name of the account.
    static inline std::string userName = "NULL";
    static inline int gameId = 0;
    /// The id of the game server. It is known after the login to that server.
    static inline int serverId = 0;
};

class PlatformManager : public ChannelIdentity {
public:
    static inline std::string passWord;

    /// The chosen game server. Before the player chooses one, all fields have their default values.
    static ChannelData& channelData();
    static void setChannelData(engine::Ref<ChannelData> server);

    /// Call this once, before the login screen appears.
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
    /// Would call the channel's voice service. Does nothing, because this channel has none on this system.
    static void ZundaFunction(const std::string& type = "", const engine::Value& parameter = {});
    static void quavSubmitExtendData();
    static void setPushInfo();
    static void exitGame(ExitCode code = ExitCode::Left);

    /// Returns the object that raises "LoginPlatform" each time the player has signed in to the channel.
    static engine::Object& events();

    /// Signs in to the chosen game server.
    static void doLogin();

private:
    static QuavManager* channelManager();
};

}  // namespace game
