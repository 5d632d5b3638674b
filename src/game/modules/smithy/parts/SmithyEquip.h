// A grid with the player's equipment. Each page of the forge has its own grid, but both show the same list
// from the model.
//
// Sends messages to the panels in the events "equipToThrough" and "equipToInherit", and receives theirs in
// "setEquipData" (see Messages.h).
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

    /// Called after the model has loaded the list again.
    void onStrengthenData();

protected:
    void initialize() override;

private:
    void sendToPanel(ToStrengthenPanel code, const Value& data = {}) {
        bubble("equipToThrough", message(code, data));
    }
    void sendToPanel(ToInheritPanel code, const Value& data = {}) {
        bubble("equipToInherit", message(code, data));
    }
    void onMessage(Event& event);

    void onSelect();
    /// Returns the slot with this piece, or null if the list does not contain it.
    Ref<EquipData> slotOf(const Value& tid) const;
    void putIntoPanel(const Value& piece);
    void takeBack(EquipData& piece);
    void clearSlot(const Ref<EquipData>& slot);
    void checkForSpareCopy(const EquipData& piece);

    const Weak<SmithyModel> model;
    const Ref<ListCollection> pieces;
    Ref<List> lstEquips;
};

}  // namespace game::smithy
