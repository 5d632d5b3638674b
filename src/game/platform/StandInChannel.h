// Replaces the channel on machines without one. The player can sign in with any account name, and payments
// are made without money.
#pragma once

#include "game/platform/ChannelSdk.h"
#include "game/platform/SdkWindow.h"
#include "kit/Button.h"

namespace engine {
struct HttpReply;
}

namespace game {

class StandInChannel : public ChannelSdk {
public:
    void initialize(int gameId, int cpId) override;
    void login() override;
    void logout() override;
    void pay(const Payment& payment) override;
    void exit() override;
    void showFloatButton(bool shown, double x, double y) override;
    void submitExtendData(const std::string& type, const std::string& json) override;
    void share(const std::string& text) override;
    void release() override;

private:
    using Answered = void (StandInChannel::*)(int button);

    void show(engine::Ref<SdkWindow> opened, Answered answered);
    void onLogin(int button);
    void onPay(int button);
    void report(const engine::Value& paid, bool isFirstTry);
    void onReported(const engine::Value& form, const engine::HttpReply& reply);
    void tell(const std::string& message);
    void onExit(int button);
    void openUserCentre();
    void onUserCentre(int button);

    engine::Ref<SdkWindow> window, notice;
    engine::Ref<engine::Container> floatButton;
    Payment order;
};

}  // namespace game
