// The settings window: a frame round the options panel, and the customer service over it.
#pragma once

#include "game/controls/windows/Window.h"

namespace game::setting {

class SettingSerivceWin;
class SettingWin;

class SettingView : public Window {
public:
    SettingView();
    ~SettingView() override;

    const Ref<SettingWin> settingWin;

    /// Offers the pages that are known by now.
    void onGetWebButtonData();
    void addSettingServicePopup();

protected:
    void initialize() override;

private:
    Ref<SettingSerivceWin> service;
};

}  // namespace game::setting
