// The account and payment service of the channel that distributes the game.
#pragma once

#include "engine/core/Object.h"

namespace game {

/// Answers through "callback" events with an object {type, code, data}.
class ChannelSdk : public engine::Object {
public:
    struct Payment {
        int amount = 0;
        int serverId = 0;
        std::string roleId;
        std::string roleName;
        std::string grade;
        std::string customInfo;
        /// The server that is told when the player has paid.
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

    /// The one of this machine; a test puts its own in place.
    static ChannelSdk& current();
    static void setCurrent(engine::Ref<ChannelSdk> sdk);

    /// "InitSDK"
    virtual void initialize(int gameId, int cpId) = 0;
    /// "Login", with the session's id in data.
    virtual void login() = 0;
    /// "Logout"
    virtual void logout() = 0;
    /// "Pay"
    virtual void pay(const Payment& payment) = 0;
    /// "ExitSDK"
    virtual void exit() = 0;
    virtual void showFloatButton(bool shown, double x = 0, double y = 0) = 0;
    virtual void submitExtendData(const std::string& type, const std::string& json) = 0;
    /// Posts a text where the player's friends see it. Not every channel can.
    virtual void share(const std::string&) {}
    virtual void release() = 0;

protected:
    void answer(std::string_view type, int code, engine::Value data = {});
};

}  // namespace game
