// The server list, and the way from a login to the game.
#pragma once

#include "game/base/Model.h"
#include "game/manager/RetryingFetch.h"
#include "game/records/login/ChannelData.h"
#include "game/records/login/ResultData.h"
#include "kit/ListCollection.h"

namespace game::login {

/// Raises "LoginSuccess" and "LoginFail", and "ChannelListFailed" each time the server list does not come.
class LoginModel : public Model {
public:
    /// What the login server says of an account.
    enum Status {
        LOGIN_EXCEPTION = 0,
        CREATE_CHARACTER = 1,
        ENTER_GAME = 2,
        BAN_LOGIN = 3,
        TEST_LOGIN = 9999
    };

    void initialize() override;

    /// Fetches the server list until it comes.
    void loadChannelData();
    /// Null when no server has this id.
    Ref<ChannelData> getChannelByID(int id) const;
    /// Goes on as the login server has decided.
    void doLoginResult(const ResultData& result, const Value& data = {});

    /// The last successful login; null before.
    Ref<ResultData> loginResult;
    /// Who plays on which device, as the server wants to know it. Only after a login.
    Value identity() const;
    /// All servers, in the order of the list.
    const Ref<kit::ListCollection> channelListCollection = make<kit::ListCollection>();

    /// Not yet choosing a character.
    bool isAtServerList() const;
    /// Leaves the server; the player reads why and may pick another.
    void backToList(const std::string& reason);
    /// The player is in the game; the screen only waits for the next one.
    bool hasEntered = false;

protected:
    void onDispose() override;

private:
    void loadTips();
    void onChannelData(const XmlDocument& list);
    void createCharacter();
    void enterGame();
    void enterGameCallback(const Reply& reply);

    Ref<RetryingFetch> serverList;
};

}  // namespace game::login
