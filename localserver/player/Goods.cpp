/*
 * Sells cards and items. Both forms of sell() share one order: check the number and the bag, take
 * the price, then hand over the goods, so a refused payment brings no goods.
 */
#include "localserver/player/Goods.h"

#include "localserver/Replies.h"
#include "localserver/player/Bag.h"

namespace localserver {

namespace {

constexpr int MAX_GOODS_PER_PURCHASE = 99;

}  // namespace

Value shopEntryOf(const Goods& goods) {
    return Value::object(
        {{"shop_type", goods.kind}, {"item_id", goods.id}, {"need_money", goods.price}, {"need_lv", 0}});
}

Value sell(Player& player, const Goods& goods, int number, const PayFunction& pay) {
    // A number below 1 would give `pay` a sum that is zero or negative, so this check must come
    // first.
    refuseIf(number < 1 || number > MAX_GOODS_PER_PURCHASE,
             "一次可购买1至" + std::to_string(MAX_GOODS_PER_PURCHASE) + "件");
    refuseIf(goods.kind == ITEM && !Bag(player).hasSpaceFor(goods.id, number), Bag::NO_SPACE_MESSAGE);
    pay(number * goods.price);
    if (goods.kind == CARD)
        player.addCard(goods.id, number);
    else
        player.addItem(goods.id, number);
    return result(1, "购买成功！");
}

Value sell(Player& player, const Goods& goods, int number, UserField currency) {
    return sell(player, goods, number, [&](int sum) { player.pay(currency, sum); });
}

}  // namespace localserver
