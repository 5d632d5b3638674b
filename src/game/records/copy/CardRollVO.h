// The cards that the players turn over after a victory in a dungeon or in the tower.
#pragma once

#include "engine/core/Record.h"

namespace game {

/// The reward under one card.
struct UnitRollVO : engine::Record {
    /// MONEY_OR_PIECES: any money except silver, or pieces of a card.
    enum Type { SILVER = 1, CARD, ITEM, MONEY_OR_PIECES };

    /// The number of this card in its row. It says nothing about the reward.
    int id = 0;
    /// One of the values in Type.
    int type = 0;
    /// The number of items, or the amount of money.
    int adwardNum = 0;
    /// Not used.
    int resType = 0;
    int cardId = 0;
    int itemId = 0;
    /// The player who gets this reward for free, even if he doesn't turn over a card himself. Empty for the
    /// other rewards.
    std::string userName;
    /// If this is not 0, the client shows it in place of `adwardNum` when it turns over the card for the
    /// player.
    int snn = 0;
    RECORD(UnitRollVO, (engine::Record), (id, type, adwardNum, resType, cardId, itemId, userName, snn))
};

/// All that the client needs while the players turn over these cards.
struct CardRollVO : engine::Record {
    static constexpr int CARDS_PER_ROW = 6;

    /// The seconds that the players have for turning over cards.
    int openTime = 0;
    /// The number of cards that the player can turn over for free.
    int freeTimes = 0;
    /// The number of cards that he can then turn over for gold.
    int goldTimes = 0;
    /// The prices in gold: for the first paid card, the second, and so on.
    std::vector<int> openGold;
    /// The server's id for these cards.
    std::string awardKey;
    /// The rows of all players: lists of UnitRollVO, by the id of the player.
    engine::Value unitRolls;
    /// The additional silver for fighting beside another player.
    int silver_extra = 0;
    /// An object with the names of the players and their sex: 1 for male, 0 for female.
    engine::Value user_sex;
    /// 1 when the two players are not friends yet.
    int is_friend = 0;
    RECORD(CardRollVO, (engine::Record),
           (openTime, freeTimes, goldTimes, openGold, awardKey, unitRolls, silver_extra, user_sex, is_friend))
};

}  // namespace game
