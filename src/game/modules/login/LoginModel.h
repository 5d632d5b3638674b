// Loads the list of servers, and brings the player into the game when the login server has accepted him.
#pragma once

#include "game/base/Model.h"
#include "game/manager/RetryingFetch.h"
#include "game/records/login/ChannelData.h"
#include "game/records/login/ResultData.h"
#include "kit/ListCollection.h"

namespace game::login {

/// Raises these events:
/// - "LoginSuccess": the login server and the game server have accepted the account.
/// - "LoginFail": the login has failed.
/// - "ChannelListFailed": the list of servers could not be loaded. The model tries again after a pause.
class LoginModel : public Model {
public:
    /// The login server's answers about an account.
    enum Status {
        LOGIN_EXCEPTION = 0,
        CREATE_CHARACTER = 1,
        ENTER_GAME = 2,
        BAN_LOGIN = 3,
        /// Has the same effect as ENTER_GAME.
        TEST_LOGIN = 9999
    };

    void initialize() override;

    /// Loads the list of servers. If this fails, it is tried again until the list has come.
    void loadChannelData();
    /// Returns null if no server has this id.
    Ref<ChannelData> getChannelByID(int id) const;
    /// Continues as the login server has decided: the player enters the game, creates a character first, or
    /// returns to the list of servers.
    void doLoginResult(const ResultData& result, const Value& data = {});

    /// The login server's last answer that began with "ok". Its status can still forbid the login. Null
    /// before such an answer, and after the return to the list of servers.
    Ref<ResultData> loginResult;
    /// Returns the data of the account and the device, which some requests must contain. Call this only while
    /// `loginResult` is not null.
    Value accountData() const;
    /// All servers, in the order of the list.
    const Ref<kit::ListCollection> channelListCollection = make<kit::ListCollection>();

    /// Returns whether the login shows the list of servers, and not the screen for a new character.
    bool isAtServerList() const;
    /// Disconnects from the server and shows the reason, so that the player can choose another server.
    void returnToList(const std::string& reason);
    /// Whether the player has entered the game. The login screen stays visible until the next screen appears.
    bool hasEntered = false;

protected:
    void onDispose() override;

private:
    void loadTips();
    void onChannelData(const XmlDocument& list);
    void createCharacter();
    void enterGame();
    void enterGameCallback(const Reply& reply);

    Ref<RetryingFetch> serverListFetch;
};

}  // namespace game::login
