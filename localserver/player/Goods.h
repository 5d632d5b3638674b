// What every shop does when somebody buys.
//
//     return sell(player, {ITEM, 1111071, 60}, request["num"].toInt(), "medal");
#pragma once

#include <functional>

#include "localserver/player/Player.h"

namespace localserver {

/// As the clients know them.
enum GoodsKind { CARD = 1, ITEM = 2 };

struct Goods {
    GoodsKind kind;
    int id;
    int price;
};

constexpr const char* NOT_SOLD = "没有这件商品";

/// As the points shops list them.
Value offerOf(const Goods& goods);

/// Takes this sum and gives "", or says why not.
using Pay = std::function<std::string(int sum)>;

/// The bare result record.
Value sell(Player& player, const Goods& goods, int number, const Pay& pay);
/// For a currency of `Player::spend`.
Value sell(Player& player, const Goods& goods, int number, std::string_view currency);

}  // namespace localserver
