// Items as the server lists them: it names each by its id, and the table of items knows the rest.
#pragma once

#include <algorithm>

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

/// For the guide's lesson: its armour trades places with the first entry. It is a spare one if there is any, and
/// the one that has just been strengthened: worn in place of the old, it makes the player stronger.
inline void putLessonPieceFirst(std::vector<engine::Value>& entries, bool mayBeWorn) {
    constexpr int ARMOUR = 1111018, FIRST_BREAKTHROUGH = 10;
    const auto fitness = [=](const engine::Value& entry) {
        const int level = entry["intensifyLv"].toInt();
        if (entry["item_id"].toInt() != ARMOUR || level >= FIRST_BREAKTHROUGH)
            return 0;
        return entry["is_on"].toInt() == 0 ? 2 + level : int{mayBeWorn};
    };
    const auto fittest = std::ranges::max_element(entries, {}, fitness);
    if (fittest != entries.end() && fitness(*fittest) > 0)
        std::iter_swap(entries.begin(), fittest);
}

}  // namespace game
