// The login screen. It first shows a button for signing in, and then the list of servers.
#pragma once

#include "game/base/View.h"
#include "game/modules/login/LoginModel.h"
#include "game/records/login/ChannelData.h"

namespace game {
class CustomButton;
}

namespace game::login {

class LoginAlertPanel;
class LoginChannelPanel;
class LoginCheckUpdatePanel;

class LoginView : public ViewOf<LoginModel> {
public:
    LoginView();

    bool hasLoginChannelPanel() const { return channelPanel != nullptr; }
    /// Opens the list of servers. Call this when the player has signed in to the channel.
    void onShowChangeChannelPanel();
    /// Tells the player that his game is too old for this server, and offers the new version.
    void onShowCheckUpdatel();
    /// Opens the web page with the new version.
    void openUpdate();
    LoginAlertPanel* loginAlert() const { return loginAlert_.get(); }
    void removeTip();

protected:
    void initialize() override;

private:
    void useStoredServer();
    void refreshStoredServer();
    void storeServer(const ChannelData& server);
    void chooseServer(Ref<ChannelData> server);

    /// The server that the player chose last, now or when he played before.
    Ref<ChannelData> chosenServer;
    Ref<LoginAlertPanel> loginAlert_;
    Ref<CustomButton> btnLogin;
    Ref<LoginChannelPanel> channelPanel;
    Ref<LoginCheckUpdatePanel> updatePanel;
};

}  // namespace game::login
