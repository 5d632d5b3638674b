// Goods that players buy with a currency or with points, and the functions that sell them.
//
//     return sell(player, {Item::RATION, 60}, request["num"].toInt(), "medal");
#pragma once

#include <functional>

#include "localserver/player/Player.h"

namespace localserver {

/// The client knows the kinds by these numbers.
enum GoodsKind { CARD = 1, ITEM = 2 };

/// A card or an item: `Card::MA_CHAO` and `Item::RATION` can be used as one.
struct CardOrItem {
    constexpr CardOrItem(Card::Id card) : CardOrItem(CARD, card) {}
    constexpr CardOrItem(Item::Id item) : CardOrItem(ITEM, item) {}
    constexpr CardOrItem(GoodsKind kind, int id) : kind(kind), id(id) {}

    GoodsKind kind;
    int id;
};

struct Goods : CardOrItem {
    /// The price of one piece.
    int price;
};

constexpr const char* NOT_SOLD_MESSAGE = "没有这件商品";

/// Returns the entry for these goods in the list of a shop.
Value shopEntryOf(const Goods& goods);

/// A function that takes `sum` from the player, or refuses if he has less.
using PayFunction = std::function<void(int sum)>;

/// Sells `number` pieces. Refused if the bag is too full for them or the player cannot pay. Returns the reply
/// to the client's request.
Value sell(Player& player, const Goods& goods, int number, const PayFunction& pay);
/// Like the function above, but takes the price from a currency. `currency` is a field for Player::spend().
Value sell(Player& player, const Goods& goods, int number, UserField currency);

}  // namespace localserver
