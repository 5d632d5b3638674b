// The front door: the login button, then the servers to pick from.
#pragma once

#include "game/base/View.h"
#include "game/records/login/ChannelData.h"

namespace game {
class CustomButton;
}

namespace game::login {

class LoginAlertPanel;
class LoginChannelPanel;
class LoginCheckUpdatePanel;

class LoginView : public View {
public:
    LoginView();

    bool hasLoginChannelPanel() const { return channelPanel != nullptr; }
    /// Opens the server list, now that the channel knows the player.
    void onShowChangeChannelPanel();
    /// The game is too old for this server.
    void onShowCheckUpdatel();
    /// Opens the address of the new version.
    void openUpdate();
    LoginAlertPanel* loginAlert() const { return tip.get(); }
    void removeTip();

protected:
    void initialize() override;

private:
    void useStoredServer();
    void refreshStoredServer();
    void remember(const ChannelData& server);
    void choose(Ref<ChannelData> server);

    Ref<ChannelData> chosen;
    Ref<LoginAlertPanel> tip;
    Ref<CustomButton> loginButton;
    Ref<LoginChannelPanel> channelPanel;
    Ref<LoginCheckUpdatePanel> updatePanel;
};

}  // namespace game::login
