// The cells in which the forge shows an EquipData. An empty cell ignores touches.
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/IconGrid.h"
#include "game/records/smithy/EquipData.h"

namespace game::smithy {

/// A cell in the grid. It has a mark if the general wears the piece.
class StrengthenEquipItemRenders : public IconCell {
public:
    StrengthenEquipItemRenders();

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> imgWorn;
};

/// The slot in a panel. Raises "TakeOut" after a double tap. A single tap opens a tip with a button for the
/// same purpose.
class ItemGrips : public StrengthenEquipItemRenders {
public:
    /// Shows this piece, or an empty slot if it is null. Also updates the cell when the same record has
    /// changed.
    void setEquipData(const Ref<EquipData>& piece);

protected:
    void initialize() override;
    void commitData() override;

private:
    void onSelect();

    Ref<CustomLabel> lblType;
};

}  // namespace game::smithy
