// Another player's deck.
#pragma once

#include "game/records/card/CardItemData.h"

namespace game {

struct LookCardsData : engine::Record {
    std::string userName;
    /// All copies together
    int cardsNum = 0;
    std::vector<engine::Ref<CardItemData>> cardList;
    RECORD(LookCardsData, (engine::Record), (userName, cardsNum, cardList))
};

}  // namespace game
