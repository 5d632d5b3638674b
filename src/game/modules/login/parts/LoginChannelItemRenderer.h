// One server of the list.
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
    Ref<LoginButton> face;
    Ref<Image> mark;
};

/// The server that the player used last. Raises "Tap" with its record as often as it is touched.
class LoginTapChannelItemRenderer : public LoginChannelItemRenderer {
protected:
    void touchHandler(Event& event) override { reportTap(event); }
};

}  // namespace game::login
