// A card pack: its description from the table of packs, and the newest prices and numbers from the shop.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TearPackageData : engine::Record {
    /// The part of the old price that the player pays, such as 0.8.
    double discount = 0;
    int package_type = 0;
    int package_id = 0;
    std::string package_name;
    /// The player's money in silver, gold and blue diamonds. For a pack that belongs to an activity: the
    /// prices of one pack.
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
    /// The kind of pack and its row in the shop. The client sends both when the player opens the pack.
    int type = 0;
    int id = 0;
    /// The number of packs that the player can open for free.
    int fcount = 0;
    /// The seconds until the next free pack.
    int downtime = 0;
    /// The prices of one pack and of ten packs.
    int price = 0;
    int tenprice = 0;
    /// Not 0 if the player has already bought a single gold pack.
    int has = 0;
    /// Not 0 if he has already bought ten packs at once.
    int has_ten = 0;
    /// The number of the player's tokens, each of which pays for one pack.
    int signCount = 0;
    /// How often the player has to buy ten packs until they certainly contain an orange card (quality 5). 1
    /// means the next time.
    int next_count = 0;
    /// Not used.
    std::string dis;
    /// Lets the border of the pack shine for some seconds, because the player can open it for free or with a
    /// token.
    bool isShine = false;
    /// Whether the player can open packs now.
    bool enable = true;
    /// No code reads `isYetTear`, `first` and `isShowTearTen`.
    int isYetTear = 1;
    int first = 0;
    /// The price of ten packs that belong to an activity.
    int tearTenPrice = 0;
    int isShowTearTen = 1;
    RECORD_FIELDS(TearPackageData, (engine::Record),
                  (discount, package_type, package_id, package_name, silverCoin, goldCoin, diamondCoin,
                   firstOutput, secondOutput, thirdOutput, firstQuality, secondQuality, thirdQuality, type,
                   id, fcount, downtime, price, tenprice, has, has_ten, signCount, next_count, dis, isShine,
                   enable, isYetTear, first, tearTenPrice, isShowTearTen))

    /// Returns a copy of the pack. Some data from the shop, such as `price` and `fcount`, is not copied.
    engine::Ref<TearPackageData> clone() const;
    /// Takes the discount, the kind, the id, the name, the three amounts of money and the number of tokens
    /// from `from`, if it is not null.
    void copy(const TearPackageData* from);
};

}  // namespace game
