// One VIP level at a time: its privileges on the left, its gifts on the right.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "kit/List.h"

namespace game::vip {

class VipRechargeView : public Control {
public:
    /// Page 0 shows level 1. It shows nothing, and its arrows rest, until it is given a page.
    void setSelectedIndex(int index);

protected:
    void initialize() override;

private:
    void fillPrivileges();

    int page = 0;
    Ref<List> privileges, cards, items;
    Ref<CustomButton> previous, next;
    Ref<CustomLabel> pageLabel;
};

}  // namespace game::vip
