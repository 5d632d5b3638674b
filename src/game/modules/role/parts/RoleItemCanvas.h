// The bag: four pages with twenty slots each, and a button that sorts the items.
//
// Raises "SelectedItem" after a tap on an item. After a double tap, raises "SetUpEquip" for equipment, or
// "ConfirmUse" with {item, num} for an item that can be used. Also raises "ExpandBagRequest" and
// "ArrangeItem".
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
