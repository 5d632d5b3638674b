// The settings window. It contains the panel with the options, and opens a pop-up with the contact data of
// the customer service.
#pragma once

#include "game/controls/windows/Window.h"
#include "game/modules/setting/SettingModel.h"

namespace game::setting {

class SettingSerivceWin;
class SettingWin;

class SettingView : public ViewOf<SettingModel, Window> {
public:
    SettingView();
    ~SettingView() override;

    const Ref<SettingWin> settingWin;

    /// Adds buttons for the web pages that have been loaded so far.
    void onGetWebButtonData();
    void addSettingServicePopup();

protected:
    void initialize() override;

private:
    Ref<SettingSerivceWin> servicePopup;
};

}  // namespace game::setting
