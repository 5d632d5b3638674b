// What an item of the bag is, with buttons for what can be done with it. Each raises "Close", and "SellItem"
// and its own wishes with the record.
#pragma once

#include "game/controls/items/ItemDetailPanel.h"

namespace game::role {

/// The row below a panel. The fewer buttons are seen, the wider they stand apart.
class DetailButtons : public Control {
public:
    explicit DetailButtons(BaseItemDetailPanel* panel);

    /// After a change of what is seen, or of a label.
    void arrange();

    Ref<CustomButton> close, sell, repair, use;
};

/// "UsedItem".
class RoleItemDetailCanvas : public ItemDetailPanel {
protected:
    void initialize() override;
    void commitData() override;
    virtual void labelUse(CustomButton& use);
    virtual void onUse();

private:
    Ref<DetailButtons> buttons;
};

/// "UsedSign".
class RoleSignDetailCanvas : public RoleItemDetailCanvas {
protected:
    void labelUse(CustomButton& use) override;
    void onUse() override { dispatch("UsedSign", data()); }
};

/// "UsedPiece", once there are enough.
class RolePieceDeatailCanvas : public RoleItemDetailCanvas {
protected:
    void labelUse(CustomButton& use) override;
    void onUse() override { dispatch("UsedPiece", data()); }
};

/// "SetUpEquip" or "RemoveEquip", and "RepairEquip" for wings.
class RoleEquipDetailCanvas : public EquipDetailPanel {
protected:
    void initialize() override;
    void commitData() override;

private:
    bool isWorn() const { return optional("is_on").toBool(); }

    Ref<DetailButtons> buttons;
};

}  // namespace game::role
