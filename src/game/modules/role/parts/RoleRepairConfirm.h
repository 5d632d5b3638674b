// A pop-up in which the player chooses how much of his wings to repair. Raises "ConfirmRepair" with {item,
// type}. `type` is 1 for the small repair and 2 for the large one.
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
    /// Adds a choice that repairs this number of points. Returns the label for its price.
    Ref<CustomLabel> addOption(int points, double y);

    Ref<RoleItemData> item;
    const Ref<RadioGroup> optionGroup = make<RadioGroup>();
    Ref<CustomLabel> smallPrice, largePrice;
};

}  // namespace game::role
