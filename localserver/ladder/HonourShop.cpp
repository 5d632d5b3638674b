#include "localserver/ladder/HonourShop.h"

#include <algorithm>

#include "localserver/Calendar.h"
#include "localserver/player/Goods.h"

namespace localserver {

namespace {

constexpr int PERIOD_DAYS = 14;
// The goods that are only sold for some time. The shop sells twelve neighbours in this list, and moves on by
// three every two weeks. Cheap and expensive goods are mixed, so that it always has both.
constexpr Goods CHANGING_GOODS[] = {
    {ITEM, 1111071, 1200},  {CARD, 131, 120000}, {CARD, 71, 36000},    {ITEM, 1111006, 60000},
    {CARD, 61, 9000},       {CARD, 338, 120000}, {CARD, 11041, 30000}, {ITEM, 1111012, 60000},
    {ITEM, 1111083, 1800},  {CARD, 348, 120000}, {CARD, 111, 30000},   {ITEM, 1111023, 60000},
    {CARD, 81, 9000},       {CARD, 141, 120000}, {CARD, 91, 36000},    {ITEM, 1111029, 60000},
    {ITEM, 1111089, 6000},  {CARD, 475, 120000}, {CARD, 12041, 30000}, {ITEM, 1111035, 60000},
    {CARD, 181, 9000},      {CARD, 545, 120000}, {CARD, 101, 24000},   {ITEM, 1111041, 60000},
    {ITEM, 1111106, 600},   {CARD, 991, 120000}, {CARD, 13041, 30000}, {ITEM, 1111078, 15000},
    {ITEM, 1111047, 60000}, {CARD, 151, 30000}};
constexpr int CHANGING_GOODS_PER_OFFER = 12;
// The goods that are always sold. They are for demons, smelting, upgrades and awakened heroes.
constexpr Goods PERMANENT_GOODS[] = {{ITEM, 1111222, 3000}, {ITEM, 1111223, 3000}, {ITEM, 1111063, 4000},
                                     {CARD, 20004, 4000},   {CARD, 19003, 3000},   {CARD, 19004, 6000}};

std::vector<Goods> goodsForSale(const Server& server) {
    std::vector<Goods> goodsOnSale(std::begin(CHANGING_GOODS), std::end(CHANGING_GOODS));
    std::ranges::rotate(goodsOnSale,
                        goodsOnSale.begin() + today(server) / PERIOD_DAYS * 3 % std::ssize(goodsOnSale));
    goodsOnSale.resize(CHANGING_GOODS_PER_OFFER);
    goodsOnSale.insert(goodsOnSale.end(), std::begin(PERMANENT_GOODS), std::end(PERMANENT_GOODS));
    return goodsOnSale;
}

}  // namespace

Value honourShopReply(const Server& server) {
    Value list = Value::array();
    for (const Goods& goods : goodsForSale(server))
        list.append(shopEntryOf(goods));
    const int day = today(server);
    const int secondsLeft = endOfDay(day + PERIOD_DAYS - 1 - day % PERIOD_DAYS) + 1 - secondsNow(server);
    return {{"shopListVO", list}, {"next", secondsLeft}};
}

Value buyForHonour(const Server& server, Player& player, const Value& request) {
    for (const Goods& goods : goodsForSale(server))
        if (goods.id == request["item_id"].toInt() && goods.kind == request["shop_type"].toInt())
            return sell(player, goods, request["num"].toInt(), "sum_score");
    refuse(NOT_SOLD_MESSAGE);
}

}  // namespace localserver
