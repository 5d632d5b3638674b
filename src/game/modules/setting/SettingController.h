// Sends the requests of the settings window to the server, and shows the answers in the window.
#pragma once

#include "game/base/Controller.h"

namespace game::setting {

class SettingWin;

class SettingController : public Controller {
protected:
    void initialize() override;

private:
    void onShown();
    void onInviteInfo(Event& event);
    void bindMicroBlog(Event& event);
    void onMicroBlogRemoved(Event& event);

    SettingWin& settingWin() const;
};

}  // namespace game::setting
