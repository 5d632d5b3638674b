/*
 * Works out the offer from the number of the day alone, so no state is saved and all players see
 * the same goods. The list for the client and the purchase both use goodsForSale, so a player can
 * only buy what is on offer at that moment. The price is taken from "sum_score", where the ladder
 * puts the honour.
 */
#include "localserver/ladder/HonourShop.h"

#include <algorithm>

#include "localserver/Calendar.h"
#include "localserver/player/Goods.h"

namespace localserver {

namespace {

// Both the choice of goods and the countdown to the next change use this period, so they change
// together.
constexpr int PERIOD_DAYS = 14;
// The goods that are only sold for some time. The shop sells twelve neighbours in this list, and moves on by
// three every two weeks. Cheap and expensive goods are mixed, so that it always has both.
constexpr Goods CHANGING_GOODS[] = {{Item::RATION, 1200},
                                    {Card::ZHAO_YUN, 120000},
                                    {Card::MA_CHAO, 36000},
                                    {Item::PURPLE_GOLD_CROWN, 60000},
                                    {Card::HARPIST, 9000},
                                    {Card::ZHOU_YU, 120000},
                                    {Card::BEHEADING, 30000},
                                    {Item::HALBERD, 60000},
                                    {Item::MEDIUM_RED_ENVELOPE, 1800},
                                    {Card::LU_XUN, 120000},
                                    {Card::JIANG_WEI, 30000},
                                    {Item::DRAGON_SCALE_ARMOUR, 60000},
                                    {Card::WEI_YAN, 9000},
                                    {Card::GUAN_YU, 120000},
                                    {Card::HUANG_ZHONG, 36000},
                                    {Item::STAR_CAPE, 60000},
                                    {Item::EXPERIENCE_PACK, 6000},
                                    {Card::ZHANG_LIAO, 120000},
                                    {Card::FIVE_THUNDERS, 30000},
                                    {Item::QILIN_LEGGINGS, 60000},
                                    {Card::XU_SHU, 9000},
                                    {Card::GUO_JIA, 120000},
                                    {Card::PANG_TONG, 24000},
                                    {Item::HEAVENLY_GAUNTLETS, 60000},
                                    {Item::COMMON_BOX, 600},
                                    {Card::ZUO_CI, 120000},
                                    {Card::BURNING_CAMPS, 30000},
                                    {Item::GOLD_PACK_TICKET, 15000},
                                    {Item::FIRE_BOOTS, 60000},
                                    {Card::MENG_HUO, 30000}};
// Must not be greater than the length of CHANGING_GOODS, or the cut in goodsForSale would begin
// behind the end. As the offer moves on by three, each article stays for four periods, and the 30
// entries repeat after ten periods, or 140 days.
constexpr int CHANGING_GOODS_PER_OFFER = 12;
// The goods that are always sold. They are for demons, smelting, upgrades and awakened heroes.
constexpr Goods PERMANENT_GOODS[] = {{Item::DEMON_BLOOD, 3000}, {Item::DEMON_BONE, 3000},
                                     {Item::SOUL_CORE, 4000},   {Card::ART_OF_WAR, 4000},
                                     {Card::GOLD_TOKEN, 3000},  {Card::JADE_TOKEN, 6000}};

std::vector<Goods> goodsForSale(const Server& server) {
    std::vector<Goods> goodsOnSale(std::begin(CHANGING_GOODS), std::end(CHANGING_GOODS));
    // The division comes first and drops the remainder, so the start stays the same for 14 days.
    // On day 100, 100 / 14 is 7 and the offer starts at index 21. It takes the last nine entries
    // and, thanks to the rotation, the first three.
    std::ranges::rotate(goodsOnSale,
                        goodsOnSale.begin() + today(server) / PERIOD_DAYS * 3 % std::ssize(goodsOnSale));
    goodsOnSale.erase(goodsOnSale.begin() + CHANGING_GOODS_PER_OFFER, goodsOnSale.end());
    // Added after the cut, so the permanent goods don't use up places of the changing ones.
    goodsOnSale.insert(goodsOnSale.end(), std::begin(PERMANENT_GOODS), std::end(PERMANENT_GOODS));
    return goodsOnSale;
}

}  // namespace

Value honourShopReply(const Server& server) {
    Value list = Value::array();
    for (const Goods& goods : goodsForSale(server))
        list.append(shopEntryOf(goods));
    const int day = today(server);
    // Counts to the end of the period's last day. On day 100, 100 % 14 is 2, so the last day is
    // 100 + 13 - 2 = 111, and day 112 begins the next period.
    const int secondsLeft = endOfDay(day + PERIOD_DAYS - 1 - day % PERIOD_DAYS) + 1 - secondsNow(server);
    return {{"shopListVO", list}, {"next", secondsLeft}};
}

Value buyForHonour(const Server& server, Player& player, const Value& request) {
    for (const Goods& goods : goodsForSale(server))
        if (goods.id == request["item_id"].toInt() && goods.kind == request["shop_type"].toInt())
            return sell(player, goods, request["num"].toInt(), "sum_score");
    // Also reached if the client still shows an offer that has changed in the meantime.
    refuse(NOT_SOLD_MESSAGE);
}

}  // namespace localserver
