// A server in the list. A mark on it says "new" or "popular".
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/LoginButton.h"
#include "game/records/login/ChannelData.h"

namespace game::login {

class LoginChannelItemRenderer : public BaseListItemRenderer {
public:
    LoginChannelItemRenderer() { setSize(250, 70); }

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<LoginButton> btnServer;
    Ref<Image> mark;
};

/// Shows the server that the player chose last. Raises "Tap" with its record at every tap.
class LoginTapChannelItemRenderer : public LoginChannelItemRenderer {
protected:
    void touchHandler(Event& event) override { reportTap(event); }
};

}  // namespace game::login
