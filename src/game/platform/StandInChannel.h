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
    void initialize(int gameId, int developerId) override;
    void login() override;
    void logout() override;
    void pay(const Payment& payment) override;
    void confirmExit() override;
    void setFloatButtonVisible(bool isVisible, double x, double y) override;
    void submitExtendData(const std::string& type, const std::string& json) override;
    void share(const std::string& text) override;
    void release() override;

private:
    using ButtonHandler = void (StandInChannel::*)(int button);

    void openWindow(engine::Ref<SdkWindow> newWindow, ButtonHandler handler);
    void onLogin(int button);
    void onPay(int button);
    void reportPayment(const engine::Value& payment, bool isFirstTry);
    void onPaymentReported(const engine::Value& form, const engine::HttpReply& reply, bool isFirstTry);
    /// Returns the window with the message.
    engine::Ref<SdkWindow> showPaymentMessage(const std::string& message);
    void onExit(int button);
    void openUserCentre();
    void onUserCentre(int button);
    void onShare(int button);

    engine::Ref<SdkWindow> window, messageWindow;
    /// The message that the server could not be reached. It closes when all payments have been reported.
    engine::Ref<SdkWindow> unreachableWindow;
    engine::Ref<engine::Container> floatButton;
    Payment currentPayment;
};

}  // namespace game
