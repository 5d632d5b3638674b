// Sends the requests of the settings window to the server, and shows the answers in the window.
#pragma once

#include "game/base/Controller.h"
#include "game/modules/setting/SettingModel.h"
#include "game/modules/setting/SettingView.h"

namespace game::setting {

class SettingWin;

class SettingController : public ControllerOf<SettingModel, SettingView> {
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
