// The panel for inheritance: a piece passes most of its strength on to another piece of the same type. The
// first piece is called the source and is lost; the second is the target.
//
// Raises the bubbling event "inheritRequest" with {equipData, inheritData}: the source and the target.
#pragma once

#include "game/modules/smithy/parts/ForgeCells.h"
#include "game/modules/smithy/parts/ForgePanel.h"
#include "game/modules/smithy/parts/InfoBoxes.h"

namespace game::smithy {

class SmithyInherit : public ForgePanel {
public:
    SmithyInherit() : ForgePanel("inheritToEquip") {}

    /// Shows the result of an inheritance. Returns false if the pieces of the result are not those in the
    /// slots.
    bool setInheritEquipData(const Value& result);

protected:
    void initialize() override;
    void onMessage(const Value& message) override;

private:
    void putInSource(const Ref<EquipData>& gridSlot);
    void putInTarget(const Ref<EquipData>& gridSlot);
    void returnToGrid(ToGrid code, const Ref<EquipData>& piece);
    void setPieces(Ref<EquipData> newSource, Ref<EquipData> newTarget);

    Ref<EquipData> source, target;
    Ref<ItemGrips> equipGripItem, inheritGripItem;
    Ref<InheritInfo> sourceBox, targetBox;
};

}  // namespace game::smithy
