#include "game/modules/role/RoleSlots.h"

#include <algorithm>

#include "game/manager/OwnedItems.h"

namespace game::role {

RoleSlots::RoleSlots() {
    for (int i = 0; i < BAG_PLACES; ++i) {
        const auto place = make<RoleItemData>();
        place->isOpenGrid = false;
        allItemCollection->append(place);
    }
}

Ref<RoleItemData> RoleSlots::findInBag(int OwnedItem::*field, int value) const {
    for (const Value& entry : allItemCollection->items())
        if (const auto place = entry.as<RoleItemData>(); (*place).*field == value)
            return place;
    return nullptr;
}

Ref<RoleItemData> RoleSlots::getItemDataByTID(int tid) const {
    return tid == 0 ? nullptr : findInBag(&OwnedItem::tid, tid);
}

Ref<RoleItemData> RoleSlots::getItemDataByID(int item) const {
    return findInBag(&OwnedItem::item_id, item);
}

int RoleSlots::occupied() const {
    const auto& places = allItemCollection->items();
    return static_cast<int>(std::count_if(places.begin(), places.end(),
                                          [](const Value& place) { return place["tid"].toBool(); }));
}

bool RoleSlots::openGrid(int number) {
    const int before = openPlaces;
    for (; number > 0 && openPlaces < BAG_PLACES; --number) {
        allItemCollection->at<RoleItemData>(openPlaces)->isOpenGrid = true;
        allItemCollection->updateAt(openPlaces++);
    }
    return openPlaces != before;
}

void RoleSlots::layOut(const std::vector<Value>& entries) {
    for (const auto& places : {allItemCollection, leftEquipCollection, rightEquipCollection})
        for (const Value& place : places->items())
            if (!place.as<RoleItemData>()->isEmpty())
                empty(place.as<RoleItemData>());
    int next = 0;
    for (const Value& entry : entries) {
        const auto item = ownedItem<RoleItemData>(entry);
        fill(item->is_on ? getEquip(item->equip_type) : allItemCollection->at<RoleItemData>(next++), *item);
    }
}

void RoleSlots::fill(const Ref<RoleItemData>& place, const RoleItemData& item) {
    if (!place)
        return;
    place->copy(&item);
    place->is_on = place->itemTypeName.empty() ? 0 : 1;
    redraw(place);
}

void RoleSlots::empty(const Ref<RoleItemData>& place) {
    place->clear();
    redraw(place);
}

void RoleSlots::count(const Ref<RoleItemData>& stack, int change) {
    if (!stack)
        return;
    stack->num = Value(std::int64_t{stack->num} + change).toInt();
    if (stack->num <= 0)
        stack->clear();
    redraw(stack);
}

void RoleSlots::redraw(const Ref<RoleItemData>& place) {
    for (const auto& places : {allItemCollection, leftEquipCollection, rightEquipCollection})
        if (places->contains(place))
            places->update(place);
}

}  // namespace game::role
