// Shows the privileges of one VIP level on the left, and its rewards on the right. Two arrows change the
// level.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "kit/List.h"

namespace game::vip {

class VipRechargeView : public Control {
public:
    /// Shows the privileges and the rewards of VIP level `index` + 1, or of the nearest level that exists.
    /// Before the first call, no level is shown and the arrows are disabled.
    void setSelectedIndex(int index);

protected:
    void initialize() override;

private:
    void fillPrivileges();

    int page = 0;
    Ref<List> privileges, cards, items;
    Ref<CustomButton> btnPrevious, btnNext;
    Ref<CustomLabel> pageLabel;
};

}  // namespace game::vip
