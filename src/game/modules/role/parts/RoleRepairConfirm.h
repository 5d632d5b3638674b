// Asks how much to repair. Raises "ConfirmRepair" {item, type}, the type being 1 or 2.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/windows/Popup.h"
#include "game/records/role/RoleItemData.h"
#include "kit/RadioGroup.h"

namespace game::role {

class RoleRepairConfirm : public Popup {
public:
    RoleRepairConfirm();

    void setData(Ref<RoleItemData> wings) { update(this, item, std::move(wings), Flag::Data); }

protected:
    void initialize() override;
    void draw() override;

private:
    /// Gives back the label of its price.
    Ref<CustomLabel> addOption(int points, double y);

    Ref<RoleItemData> item;
    const Ref<RadioGroup> options = make<RadioGroup>();
    Ref<CustomLabel> smallPrice, largePrice;
};

}  // namespace game::role
