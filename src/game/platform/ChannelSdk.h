// The account and payment service of the channel that distributes the game.
#pragma once

#include "engine/core/Object.h"

namespace game {

/// Many functions answer with a "callback" event, whose data is an object {type, code, data}. `code` is a
/// value of Code. The comment above such a function says which type its answer has.
class ChannelSdk : public engine::Object {
public:
    struct Payment {
        /// In yuan.
        int amount = 0;
        /// Always 0. The game's server reads the id from `customInfo`.
        int serverId = 0;
        /// The id, the name and the level of the player.
        std::string roleId;
        std::string roleName;
        std::string grade;
        /// The unique id of the order. The game's server sends it back to confirm the payment.
        std::string customInfo;
        /// The web address to which the channel reports the payment.
        std::string notifyUrl;
    };

    enum Code {
        DONE = 0,
        LOGIN_CLOSED = -600,
        PAY_CLOSED = -500,
        PAY_FAILED = -2,
        EXIT_CONFIRMED = -702,
        EXIT_DECLINED = -703
    };

    /// The service that the game uses. Tests set their own.
    static ChannelSdk& current();
    static void setCurrent(engine::Ref<ChannelSdk> sdk);

    /// Answers with the type "InitSDK". The channel has given these ids to the game and to its developer.
    virtual void initialize(int gameId, int developerId) = 0;
    /// Answers with the type "Login". If the player has signed in, `data` contains his `sessionId`.
    virtual void login() = 0;
    /// Answers with the type "Logout".
    virtual void logout() = 0;
    /// Answers with the type "Pay".
    virtual void pay(const Payment& payment) = 0;
    /// Asks the player whether to end the game. Answers with the type "ExitSDK".
    virtual void confirmExit() = 0;
    /// Shows or hides the channel's own button, which lies over the game.
    virtual void setFloatButtonVisible(bool isVisible, double x = 0, double y = 0) = 0;
    /// Reports to the channel that the player has entered the game. `json` contains the player's id, name,
    /// level and server.
    virtual void submitExtendData(const std::string& type, const std::string& json) = 0;
    /// Publishes a text for the player's friends. Does nothing if the channel can't do that.
    virtual void share(const std::string&) {}
    /// Removes the channel's windows and its button before the game ends.
    virtual void release() = 0;

protected:
    void answer(std::string_view type, int code, engine::Value data = {});
};

}  // namespace game
