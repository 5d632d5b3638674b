// A card pack: its description from the table of packs, and the newest prices and numbers from the shop.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TearPackageData : engine::Record {
    /// The part of the old price that the player pays.
    double discount = 0;
    int package_type = 0;
    int package_id = 0;
    std::string package_name;
    /// The player's money in silver, gold and blue diamonds. For a pack that belongs to an activity: the
    /// prices of one draw.
    int silverCoin = 0;
    int goldCoin = 0;
    int diamondCoin = 0;
    /// Three texts about the cards in the pack, and the qualities of these cards.
    std::string firstOutput;
    std::string secondOutput;
    std::string thirdOutput;
    int firstQuality = 0;
    int secondQuality = 0;
    int thirdQuality = 0;
    int type = 0;
    int id = 0;
    /// The number of free draws.
    int fcount = 0;
    /// The seconds until the next free draw.
    int downtime = 0;
    /// The prices of one draw and of ten draws.
    int price = 0;
    int tenprice = 0;
    /// Not 0 if the player has already bought one draw, or ten draws.
    int has = 0;
    int has_ten = 0;
    /// The number of the player's tokens, each of which pays for one draw.
    int signCount = 0;
    /// The number of times ten draws until a card of the best quality is certain.
    int next_count = 0;
    std::string dis;
    /// Lights up the border of the pack once, because a free draw waits.
    bool isShine = false;
    /// Whether the player can draw now.
    bool enable = true;
    int isYetTear = 1;
    int first = 0;
    /// The price of ten draws of a pack that belongs to an activity.
    int tearTenPrice = 0;
    int isShowTearTen = 1;
    RECORD_FIELDS(TearPackageData, (engine::Record),
                  (discount, package_type, package_id, package_name, silverCoin, goldCoin, diamondCoin,
                   firstOutput, secondOutput, thirdOutput, firstQuality, secondQuality, thirdQuality, type,
                   id, fcount, downtime, price, tenprice, has, has_ten, signCount, next_count, dis, isShine,
                   enable, isYetTear, first, tearTenPrice, isShowTearTen))

    /// Returns a copy of the pack without the newest prices and numbers from the shop.
    engine::Ref<TearPackageData> clone() const;
    /// Takes the name, the kind and the player's money or the prices from `from`, if it is not null.
    void copy(const TearPackageData* from);
};

}  // namespace game
