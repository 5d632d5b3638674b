// Passes the strength of one piece, the source, on to another, the target. The source is used up.
//
// "inheritRequest" {equipData, inheritData} bubbles.
#pragma once

#include "game/modules/smithy/parts/ForgeCells.h"
#include "game/modules/smithy/parts/ForgePanel.h"
#include "game/modules/smithy/parts/InfoBoxes.h"

namespace game::smithy {

class SmithyInherit : public ForgePanel {
public:
    SmithyInherit() : ForgePanel("inheritToEquip") {}

    /// False for the result of pieces that do not lie in the slots.
    bool setInheritEquipData(const Value& result);

protected:
    void initialize() override;
    void onMessage(const Value& message) override;

private:
    void putInSource(const Ref<EquipData>& chosen);
    void putInTarget(const Ref<EquipData>& chosen);
    void giveBack(ToGrid way, const Ref<EquipData>& piece);
    void hold(Ref<EquipData> newSource, Ref<EquipData> newTarget);

    Ref<EquipData> source, target;
    Ref<ItemGrips> equipGripItem, inheritGripItem;
    Ref<InheritInfo> sourceBox, targetBox;
};

}  // namespace game::smithy
