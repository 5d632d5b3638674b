// A pop-up that shows how to reach the customer service. A tap outside closes it.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/records/setting/SettingServiceData.h"

namespace game::setting {

class SettingSerivceWin : public BaseAlert {
public:
    SettingSerivceWin();

    void setData(Ref<SettingServiceData> service);

protected:
    void initialize() override;
    void draw() override;

private:
    Ref<SettingServiceData> service;
    Ref<CustomLabel> contactText;
};

}  // namespace game::setting
