// An activity that sells cards cheaply. Once a day, in certain hours, a player who has topped up on this day
// can buy three cards for a tenth of the price of ten packs. At least one of the cards is of high quality.
#include "game/manager/DataManager.h"
#include "game/net/cmd/SilverMinCmd.h"
#include "game/records/common/TearPackageData.h"
#include "localserver/Activities.h"
#include "localserver/Server.h"
#include "localserver/player/CardPacks.h"
#include "localserver/player/DailyData.h"
#include "localserver/player/Payments.h"
#include "localserver/player/Qualities.h"

namespace localserver {

using game::LevyActivityCmd;

namespace {

constexpr int SILVER_REWARD = 100;
constexpr int SALE_START_HOUR = 12, SALE_END_HOUR = 22, CARDS_PER_PURCHASE = 3;

using enum LevyActivityCmd::HeroStatus;

// Returns the price of ten gold packs in the shop, which the activity shows as the old price. The player pays
// a tenth of it.
int fullPrice() {
    return TEN_PACKS_PRICE_FACTOR * game::DataManager::getTearPackageItemByID(GOLD_PACK_ID)->goldCoin;
}

LevyActivityCmd::HeroStatus heroStatusOf(const Server& server, const Season& season, Player& player) {
    const int hour = server.minutesOfDay() / 60;
    if (ownToday(server, player, "heroOfTheDay")["bought"].toBool())
        return BOUGHT;
    if (goldBoughtSince(player, today(server)) == 0)
        return NOT_TOPPED_UP;
    return season.isRunning() && hour >= SALE_START_HOUR && hour < SALE_END_HOUR ? MAY_BUY : NOT_BOUGHT;
}

Value heroSaleReply(const Server& server, const Season& season, Player& player) {
    return successReply({{"listvo",
                          {{"orig_gold", fullPrice()},
                           {"now_gold", fullPrice() / 10},
                           {"startHour", SALE_START_HOUR},
                           {"endHour", std::to_string(SALE_END_HOUR) + ":00"},
                           {"get_status", heroStatusOf(server, season, player)},
                           {"today_buy", goldBoughtSince(player, today(server)) > 0 ? 1 : 0}}}});
}

Value buyHeroCards(const Server& server, const Season& season, Player& player) {
    switch (heroStatusOf(server, season, player)) {
        case NOT_TOPPED_UP:
            refuse("今日还未充值");
        case BOUGHT:
            refuse("今日已经购买过了");
        case NOT_BOUGHT:
            refuse("现在不是购买时间");
        case MAY_BUY:
            break;
    }
    player.pay("gold", fullPrice() / 10);
    ownToday(server, player, "heroOfTheDay").set("bought", true);
    player.add("silver", SILVER_REWARD);
    addSlotMachinePoints(player, 1);
    const std::vector<int> cards = randomCards(PackOdds::GOLD, CARDS_PER_PURCHASE, ORANGE_QUALITY);
    for (const int card : cards)
        player.addCard(card, 1);
    return successReply({{"listvo", cards}});
}

}  // namespace

void heroOfTheDay(Server& server) {
    const Season season =
        addActivity(server, {.type = ActivityType::HERO_OF_THE_DAY, .firstWeekday = 4, .days = 3});
    server.on(LevyActivityCmd::GET_ONE_PACKAGE_LIST,
              [&server, season](Player& player) { return heroSaleReply(server, season, player); });
    server.on(LevyActivityCmd::GET_ONE_PACKAGE_REWARD,
              [&server, season](Player& player) { return buyHeroCards(server, season, player); });
}

}  // namespace localserver
