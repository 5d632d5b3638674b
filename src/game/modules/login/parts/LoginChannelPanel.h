// The servers to pick from: the one used last, and all there are.
#pragma once

#include "game/base/View.h"
#include "game/controls/CustomLabel.h"
#include "game/records/login/ChannelData.h"
#include "kit/List.h"

namespace game::login {

class LoginTapChannelItemRenderer;

/// Raises "SelectedChannel" with the server.
class LoginChannelPanel : public Control {
public:
    LoginChannelPanel();

    void setListDataProvider(Ref<ListCollection> servers);
    /// Null hides it.
    void setSoonChannelItem(Ref<ChannelData> server);
    /// Stands where the servers should be, until they are there.
    void setMissing(const std::string& reason);

protected:
    void initialize() override;

private:
    void addHeading(const std::string& text, double y);
    void onSelected();

    Ref<List> list;
    Ref<LoginTapChannelItemRenderer> soon;
    Ref<CustomLabel> missing, newcomer;
};

}  // namespace game::login
