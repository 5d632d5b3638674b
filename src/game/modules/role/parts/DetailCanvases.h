// Panels with the details of an item in the bag, and with buttons to use, sell or repair it. Each panel
// raises "Close", "SellItem" and the events that are named at its class. Except for "Close", their data is
// the item.
#pragma once

#include "game/controls/items/ItemDetailPanel.h"

namespace game::role {

/// The row of buttons at the bottom of a panel. With fewer visible buttons, the gaps are wider.
class DetailButtons : public Control {
public:
    explicit DetailButtons(BaseItemDetailPanel* panel);

    /// Places the visible buttons. Call this after a button was shown or hidden, or got another label.
    void placeButtons();

    Ref<CustomButton> btnClose, btnSell, btnRepair, btnUse;
};

/// For most items. Raises "UsedItem".
class RoleItemDetailCanvas : public ItemDetailPanel {
protected:
    void initialize() override;
    void commitData() override;
    virtual void updateUseButton(CustomButton& useButton);
    virtual void onUse();

private:
    Ref<DetailButtons> buttons;
};

/// For shop signs, the items that open the card packs of the shop. Raises "UsedSign".
class RoleSignDetailCanvas : public RoleItemDetailCanvas {
protected:
    void updateUseButton(CustomButton& useButton) override;
    void onUse() override { dispatch("UsedSign", data()); }
};

/// For pieces of a card. Raises "UsedPiece"; the button is disabled until the player has enough pieces.
class RolePieceDeatailCanvas : public RoleItemDetailCanvas {
protected:
    void updateUseButton(CustomButton& useButton) override;
    void onUse() override { dispatch("UsedPiece", data()); }
};

/// For equipment. Raises "SetUpEquip" or "RemoveEquip", and for wings also "RepairEquip".
class RoleEquipDetailCanvas : public EquipDetailPanel {
protected:
    void initialize() override;
    void commitData() override;

private:
    bool isWorn() const { return optionalField("is_on").toBool(); }

    Ref<DetailButtons> buttons;
};

}  // namespace game::role
