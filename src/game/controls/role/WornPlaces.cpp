/*
 * Keeps ten item records in two lists of five and refills them in place. A layout empties both
 * sides, copies in the worn items by equip_type, then tells both lists to update.
 */
#include "game/controls/role/WornPlaces.h"

#include "game/manager/OwnedItems.h"

namespace game {

using namespace engine;

namespace {

constexpr int PLACES_A_SIDE = 5;

void addPlaces(kit::ListCollection& side, const std::string& key) {
    for (int row = 1; row <= PLACES_A_SIDE; ++row) {
        const auto place = make<RoleItemData>();
        place->itemTypeName = key + std::to_string(row);
        side.append(place);
    }
}

}  // namespace

WornPlaces::WornPlaces() {
    addPlaces(*left, "role_left_equip");
    addPlaces(*right, "role_right_equip");
}

Ref<RoleItemData> WornPlaces::of(int equipType) const {
    if (equipType < 1)
        return nullptr;
    // Types count from 1 and indices from 0: type 5 is index 4 on the left, type 6 is index 0 on
    // the right.
    return equipType <= PLACES_A_SIDE ? left->at<RoleItemData>(equipType - 1)
                                      : right->at<RoleItemData>(equipType - 1 - PLACES_A_SIDE);
}

// Clearing comes first, so that a place whose item is no longer worn ends up empty.
void WornPlaces::layOut(const Value& entries) const {
    for (const auto& side : {left, right})
        for (const Value& place : side->items())
            place.as<RoleItemData>()->clear();
    for (const Value& entry : entries) {
        const auto item = ownedItem<RoleItemData>(entry);
        if (const auto place = item->is_on ? of(item->equip_type) : nullptr)
            place->copy(item.get());
    }
    left->updateAll();
    right->updateAll();
}

}  // namespace game
