// A card pack: what it is, and what the shop last said of it.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct TearPackageData : engine::Record {
    double discount = 0;
    int package_type = 0;
    int package_id = 0;
    std::string package_name;
    int silverCoin = 0;
    int goldCoin = 0;
    int diamondCoin = 0;
    std::string firstOutput;
    std::string secondOutput;
    std::string thirdOutput;
    int firstQuality = 0;
    int secondQuality = 0;
    int thirdQuality = 0;
    int type = 0;
    int id = 0;
    int fcount = 0;
    int downtime = 0;
    int price = 0;
    int tenprice = 0;
    int has = 0;
    int has_ten = 0;
    int signCount = 0;
    int next_count = 0;
    std::string dis;
    bool isShine = false;
    bool enable = true;
    int isYetTear = 1;
    int first = 0;
    int tearTenPrice = 0;
    int isShowTearTen = 1;
    RECORD_FIELDS(TearPackageData, (engine::Record),
                  (discount, package_type, package_id, package_name, silverCoin, goldCoin, diamondCoin,
                   firstOutput, secondOutput, thirdOutput, firstQuality, secondQuality, thirdQuality, type,
                   id, fcount, downtime, price, tenprice, has, has_ten, signCount, next_count, dis, isShine,
                   enable, isYetTear, first, tearTenPrice, isShowTearTen))

    /// The pack itself, without the shop's prices and counts.
    engine::Ref<TearPackageData> clone() const;
    /// What a row of the shop needs to know of the pack.
    void copy(const TearPackageData* from);
};

}  // namespace game
