// Which rewards of the campaign a player gets only once. The client and the local server share this rule.
#pragma once

#include "game/manager/DataManager.h"
#include "game/records/common/BaseAwardData.h"
#include "game/records/common/ItemData.h"

namespace game {

/// Returns whether only the first victory in a mission brings this reward: a card or a precious item. Simple
/// equipment comes with every victory, because players need several copies of it in the smithy.
inline bool comesOnlyOnce(const BaseAwardData& award) {
    constexpr int MAX_QUALITY_OF_REPEATED_ITEMS = 3;
    return award.type == "card" || (award.type == "item" && DataManager::getItemByID(award.id)->quality >
                                                                MAX_QUALITY_OF_REPEATED_ITEMS);
}

}  // namespace game
