// Helps to read lists of items from the server. The server sends only an item's id and its changing values.
// Everything else is in the table of items.
#pragma once

#include <algorithm>

#include "game/manager/DataManager.h"
#include "game/records/common/OwnedItem.h"
#include "game/records/generated/CardsAndItems.h"

namespace game {

/// Returns an item with the server's values and those of the table.
template <class ItemRecord>
engine::Ref<ItemRecord> itemFromServer(const engine::Value& entry) {
    auto item = engine::make<ItemRecord>();
    item->fill(entry);
    item->copy(DataManager::getItemByID(item->item_id).get());
    return item;
}

/// Swaps the armour that the new player's guide needs with the first entry of the list. This is the armour
/// with the highest level that isn't worn and doesn't need a break-through yet. If there is none and
/// `acceptsWorn` is true, armour that is worn can be chosen.
inline void putLessonArmourFirst(std::vector<engine::Value>& entries, bool acceptsWorn) {
    constexpr int BREAKTHROUGH_LEVEL = 10;
    const auto preference = [=](const engine::Value& entry) {
        const int level = entry["intensifyLv"].toInt();
        if (entry["item_id"].toInt() != Item::CLOTH_ARMOUR || level >= BREAKTHROUGH_LEVEL)
            return 0;
        return entry["is_on"].toInt() == 0 ? 2 + level : int{acceptsWorn};
    };
    const auto best = std::ranges::max_element(entries, {}, preference);
    if (best != entries.end() && preference(*best) > 0)
        std::iter_swap(entries.begin(), best);
}

}  // namespace game
