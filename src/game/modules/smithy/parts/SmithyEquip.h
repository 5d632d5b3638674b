// The player's equipment in pages. Both pages of the forge have such a grid over the model's one list.
//
// Raises "equipToThrough" and "equipToInherit", and hears "setEquipData"; see Messages.h.
#pragma once

#include "game/base/View.h"
#include "game/modules/smithy/parts/Messages.h"
#include "game/records/smithy/EquipData.h"
#include "kit/List.h"

namespace game::smithy {

class SmithyModel;

class SmithyEquip : public Control {
public:
    explicit SmithyEquip(SmithyModel* model);

    /// The list has come anew.
    void onStrengthenData();

protected:
    void initialize() override;

private:
    void tell(ToThrough code, const Value& data = {}) { bubble("equipToThrough", message(code, data)); }
    void tell(ToInherit code, const Value& data = {}) { bubble("equipToInherit", message(code, data)); }
    void onMessage(Event& event);

    void onSelect();
    /// Null when no place holds it.
    Ref<EquipData> placeOf(const Value& tid) const;
    void putIn(const Value& piece);
    void takeBack(EquipData& piece);
    void empty(const Ref<EquipData>& place);
    void lookForSpare(const EquipData& piece);

    const Weak<SmithyModel> model;
    const Ref<ListCollection> pieces;
    Ref<List> lstEquips;
};

}  // namespace game::smithy
