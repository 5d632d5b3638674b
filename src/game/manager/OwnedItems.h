// Items as the server lists them: it names each by its id, and the table of items knows the rest.
#pragma once

#include "game/manager/DataManager.h"
#include "game/records/common/OwnedItem.h"

namespace game {

template <class Item>
engine::Ref<Item> ownedItem(const engine::Value& entry) {
    auto item = engine::make<Item>();
    item->fill(entry);
    item->copy(DataManager::getItemByID(item->item_id).get());
    return item;
}

/// For the guide's lesson: the armour that it strengthens trades places with the first entry.
inline void putLessonPieceFirst(std::vector<engine::Value>& entries, bool mayBeWorn) {
    constexpr int ARMOUR = 1111018, FIRST_BREAKTHROUGH = 10;
    for (std::size_t i = 1; i < entries.size(); ++i) {
        const engine::Value& entry = entries[i];
        if (entry["item_id"].toInt() == ARMOUR && entry["intensifyLv"].toInt() < FIRST_BREAKTHROUGH &&
            (mayBeWorn || entry["is_on"].toInt() == 0))
            return std::swap(entries[0], entries[i]);
    }
}

}  // namespace game
