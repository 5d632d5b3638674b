// The bag: four pages of twenty places, and the button that sorts them.
//
// Raises "SelectedItem" and, for double taps, "SetUpEquip", each with the place's record, or "ConfirmUse"
// {item, num}; "ExpandBagRequest" and "ArrangeItem".
#pragma once

#include "game/controls/CustomLabel.h"
#include "game/controls/items/IconGrid.h"

namespace game::role {

class RoleItemCanvas : public Control {
public:
    void setListDataProvider(Ref<ListCollection> places) { listAllItem->setDataProvider(std::move(places)); }
    void setSelectedIndex(int index) { listAllItem->setSelectedIndex(index); }
    /// How many places hold something, and how many are open.
    void setTotals(int occupied, int open);

protected:
    void initialize() override;

private:
    void onSelect();
    void onDoubleTap(Event& event);
    void offerPlaces();

    Ref<List> listAllItem;
    Ref<CustomLabel> lblTotal;
    int totalNum = 0;
};

}  // namespace game::role
