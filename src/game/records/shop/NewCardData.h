// A card that a card pack has brought.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct NewCardData : engine::Record {
    /// Whether the player had no card of the same family (`sub_career`) before he opened the pack.
    bool isNew = true;
    engine::Ref<CardData> cardData;
    RECORD(NewCardData, (engine::Record), (isNew, cardData))
};

}  // namespace game
