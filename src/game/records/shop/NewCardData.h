// One card out of a pack.
#pragma once

#include "game/records/common/CardData.h"

namespace game {

struct NewCardData : engine::Record {
    /// The player had no card of its family when he asked for the pack
    bool isNew = true;
    engine::Ref<CardData> cardData;
    RECORD(NewCardData, (engine::Record), (isNew, cardData))
};

}  // namespace game
