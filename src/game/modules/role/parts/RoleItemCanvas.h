// The bag: four pages with twenty slots each, and a button that sorts the items.
//
// Raises these events:
// - "SelectedItem" after a tap on an item
// - "SetUpEquip" after a double tap on equipment
// - "ConfirmUse" with {item, num} after a double tap on an item that can be used
// - "ExpandBagRequest" and "ArrangeItem"
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/IconGrid.h"

namespace game::role {

class RoleItemCanvas : public Control {
public:
    void setListDataProvider(Ref<ListCollection> slots) { listAllItem->setDataProvider(std::move(slots)); }
    void setSelectedIndex(int index) { listAllItem->setSelectedIndex(index); }
    /// Shows the number of slots with an item, and the number of open slots.
    void setSlotCounts(int occupiedCount, int openCount);

protected:
    void initialize() override;

private:
    void onSelect();
    void onDoubleTap(Event& event);
    void confirmExpansion();

    Ref<List> listAllItem;
    Ref<CustomLabel> lblSlotCounts;
    /// The number of open slots.
    int totalNum = 0;
};

}  // namespace game::role
