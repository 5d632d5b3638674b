// Takes the wishes of the settings window to the server, and its answers back.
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

    SettingWin& panel() const;
};

}  // namespace game::setting
