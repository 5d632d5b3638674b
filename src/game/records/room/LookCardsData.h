// The deck of another player.
#pragma once

#include "game/records/card/CardItemData.h"

namespace game {

struct LookCardsData : engine::Record {
    std::string userName;
    /// The number of cards, with all copies.
    int cardsNum = 0;
    std::vector<engine::Ref<CardItemData>> cardList;
    RECORD(LookCardsData, (engine::Record), (userName, cardsNum, cardList))
};

}  // namespace game
