// The panel with the servers: the server that the player chose last, and the list of all servers.
#pragma once

#include "game/base/View.h"
#include "game/controls/CustomLabel.h"
#include "game/records/login/ChannelData.h"
#include "kit/List.h"

namespace game::login {

class LoginTapChannelItemRenderer;

/// Raises "SelectedChannel" with the data of the chosen server.
class LoginChannelPanel : public Control {
public:
    LoginChannelPanel();

    void setListDataProvider(Ref<ListCollection> servers);
    /// Shows the server that the player chose last. Null hides it.
    void setSoonChannelItem(Ref<ChannelData> server);
    /// Shows a text in place of the list while there are no servers. "" removes the text.
    void setNoServersNotice(const std::string& reason);

protected:
    void initialize() override;

private:
    void addHeading(const std::string& caption, double y);
    void onSelected();

    Ref<List> list;
    Ref<LoginTapChannelItemRenderer> recentServer;
    Ref<CustomLabel> noServersNotice, noRecentNotice;
};

}  // namespace game::login
