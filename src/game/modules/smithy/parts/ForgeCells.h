// The cells in which the forge shows an EquipData. Empty ones take no touches.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/IconGrid.h"
#include "game/records/smithy/EquipData.h"

namespace game::smithy {

/// In the grid; what the general wears has a mark.
class StrengthenEquipItemRenders : public IconCell {
public:
    StrengthenEquipItemRenders();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> imgWorn;
};

/// A panel's slot. Raises "TakeOut" for a double tap, or for the button of the tip that a tap opens.
class ItemGrips : public StrengthenEquipItemRenders {
public:
    /// Null for an empty slot. The same record again is drawn anew.
    void setEquipData(const Ref<EquipData>& piece);

protected:
    void initialize() override;
    void commitData() override;

private:
    void onSelect();

    Ref<CustomLabel> lblType;
};

}  // namespace game::smithy
